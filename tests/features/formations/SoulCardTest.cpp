/*
 * Tests the soul card pages with the captain of the sample formation: drawing cards into the tray,
 * setting them into places, handing them down to another hero and the master bonus. Wear gives the
 * captain his cards directly, taps drive the pages, and the messages sent show whether an action
 * went through or was stopped by a tip.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerRoleData.h"
#include "features/formations/soul_cards/SoulCardInheritPage.h"
#include "features/formations/soul_cards/SoulCardMasterPage.h"
#include "features/formations/soul_cards/SoulCards.h"
#include "features/formations/soul_cards/UISoulCardPage.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/Sent.h"
#include "kit/game/TapAndRead.h"
#include "tables/TableHeroSoulCard.h"
#include "ui/boxes/MessageBoxWindow.h"

namespace {
using testing::Contains;

msg::SoulCardInfo Card(int id) { return {.soulCardId = id, .propValue = 10}; }

struct SoulCardPages : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    hero = Role().GetCurFormationData()->GetCaptainHeroData();
  }
  void Open() {
    OpenPage("SoulBoundPage");
    Advance(1);
  }
  // The index of an id is its place, and 0 stands for an empty one: {101, 0, 0, 0} fills the first
  // place only.
  void Wear(std::vector<int> ids) {
    std::vector<msg::Ref<msg::SoulCardInfo>> cards;
    for (const int id : ids) cards.push_back(Card(id));
    hero->InitSoulCards(cards);
  }
  void Answer() {
    // Says yes to the first message box; at() throws if none is open.
    FindAll<MessageBoxWindow>().at(0)->ClickYes();
    Advance(0.5);
  }
  std::shared_ptr<HeroData> hero;
};

TEST_F(SoulCardPages, ACardIsDrawnAndSetIntoAFreePlace) {
  // Set before the page is opened, so that its request for the cards finds two waiting in the
  // tray.
  server.Answer([&](const msg::CSSoulCardInfo&) {
    return msg::SCSoulCardInfo{.heroGuid = hero->heroGuid, .tempSoulCards = {Card(101), Card(502)}};
  });
  Wear({101, 0, 0, 0});
  Open();
  KeepPicture("soul_card_tray");
  const auto tray = FindShown("scrollRect");
  std::vector<SoulCardItem*> cards = tray->GetAllBelow<SoulCardItem>();
  ASSERT_EQ(cards.size(), 2u);

  cards[0]->OnCardSelect(*cards[0]);  // of a kind that is worn: only its place will do
  FindShown("SoulBoundPage/holes/1")->Get<UISoulCardHole>()->GetCardInfo();
  // Place 1 is free, but card 101 is already worn in place 0. The tap only gives a tip, and
  // nothing is sent until the replacement at place 0 is confirmed.
  Tap("SoulBoundPage/holes/1/button");
  EXPECT_THAT(Texts(), Contains(T("soulcardSame")));
  EXPECT_FALSE(server.Last<msg::CSInlaySoulCard>());
  Tap("SoulBoundPage/holes/0/button");
  KeepPicture("soul_card_replace");
  Tap("overrideTips/ok");
  ASSERT_TRUE(server.Last<msg::CSInlaySoulCard>());
  EXPECT_EQ(server.Last<msg::CSInlaySoulCard>()->pos, 0);
}

TEST_F(SoulCardPages, TheTrayFillsAndIsClearedOnTheWayOut) {
  Open();
  Tap("drawTenBtn", 9);
  KeepPicture("soul_card_ten");
  EXPECT_EQ(server.Last<msg::CSGetSoulCard>()->times, 10);
  EXPECT_EQ(FindShown("scrollRect")->GetAllBelow<SoulCardItem>().size(), 10u);
  // Ten cards fill the tray, so one more draw is refused without a request and the count stays at
  // one.
  Tap("drawBtn");
  EXPECT_THAT(Texts(), Contains(T("soulCardFull")));
  EXPECT_EQ(Sent<msg::CSGetSoulCard>(server), 1);

  // The first close asks about the cards left, clears them and keeps the page; only the second one
  // leaves it.
  Tap("SoulBoundPage/closeBtn");
  Answer();
  EXPECT_TRUE(server.Last<msg::CSClearSoulCard>());
  EXPECT_FALSE(FindShown("cardContent"));
  Tap("SoulBoundPage/closeBtn");
  EXPECT_FALSE(PageManager::Instance().GetPage<UISoulCardPage>());
}

TEST_F(SoulCardPages, AllCardsAreHandedDownForAPrice) {
  Wear({101, 103, 203, 0, 0});
  // The empty places cost nothing, so the three cards make 650.
  EXPECT_EQ(SoulCards::InheritCost(hero->soulCards), 50 + 300 + 300);
  OpenPage("SoulCardInheritPage", hero->heroGuid);
  Advance(1);
  // Without a hero to receive the cards the button only gives a tip; the same button works once
  // one is chosen.
  Tap("btnInherit");
  EXPECT_THAT(Texts(), Contains(T("soulChooseHero")));
  Tap("switchRight");
  Tap("UISwitchHeroPage/switchBtn");
  Tap("btnInherit");
  Answer();
  const auto* sent = server.Last<msg::CSSoulCardInherit>();
  ASSERT_TRUE(sent);
  Advance(3);
  EXPECT_FALSE(hero->IsHaveSoulCard());
  EXPECT_TRUE(Role().GetHeroDataByGuid(sent->targetHeroGuid)->IsHaveSoulCard());
  EXPECT_TRUE(FindShown("btnComplete"));
}

TEST_F(SoulCardPages, ThePageShowsWhatWasHandedDownMeanwhile) {
  Open();
  Tap("SoulBoundPage/BtnInherit", 1);
  Tap("switchRight");
  Tap("UISwitchHeroPage/switchBtn");
  Tap("btnInherit");
  Answer();
  Advance(3);
  PageManager::Instance().GetPage<SoulCardInheritPage>()->Close();
  Advance(1);
  // The page beneath was opened before the cards moved, so it has to refresh when it is seen
  // again.
  EXPECT_FALSE(FindShown("SoulBoundPage/haveCard"));
  EXPECT_TRUE(FindShown("SoulBoundPage/noCard"));
}

TEST_F(SoulCardPages, AMasterHasFourPlacesOfOneColour) {
  const std::tuple<std::vector<int>, std::optional<int>> cases[] = {
      {{104, 204, 304, 404}, 3}, {{104, 204, 304}, std::nullopt},      {{104, 204, 304, 0}, std::nullopt},
      {{}, std::nullopt},        {{104, 204, 304, 403}, std::nullopt}, {{104, 204, 304, 9999}, std::nullopt}};
  for (const auto& [ids, quality] : cases) {
    Wear(ids);
    EXPECT_EQ(SoulCards::MasterQuality(hero->soulCards), quality) << testing::PrintToString(ids);
  }
  // A rate is shown as a percentage with one decimal, 0.1234 as 12.3%, while a flat value is
  // rounded to a whole number, 99.6 to 100.
  EXPECT_EQ(SoulCardMasterItem::ShownValue(msg::HeroPropEnum::cri, 0.1234), "+12.3%");
  EXPECT_EQ(SoulCardMasterItem::ShownValue(msg::HeroPropEnum::atk, 99.6), "+100");
}
}
