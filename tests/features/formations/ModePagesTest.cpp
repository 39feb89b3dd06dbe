/*
 * Plays through the formation pages of the game modes: open a page with its sample data, press a
 * place, choose the first hero offered. The outcome is then compared in up to three places: the
 * formation the page holds, the one its mode keeps in a singleton, and the last message the server
 * received. Frames have to run between these steps, because pages, pickers and answers need them
 * before the next node can be found. Counting the messages sent shows which steps save and which
 * only change what is on view.
 */
#include <gmock/gmock.h>

#include "data/formations/FormationWire.h"
#include "data/player/PlayerRoleData.h"
#include "features/challenges/bloody_fight/BloodyFightData.h"
#include "features/formations/Events.h"
#include "features/formations/modes/FormationArenaOperatePage.h"
#include "features/formations/modes/FormationBFOperatePage.h"
#include "features/formations/modes/FormationHomeLandPage.h"
#include "features/formations/modes/FormationLPOperatePage.h"
#include "features/formations/modes/FormationNewLadderPage.h"
#include "features/formations/modes/FormationSFOperatePage.h"
#include "features/formations/modes/FormationSPFOperatePage.h"
#include "features/formations/modes/FormationUltimateChallengeOperatePage.h"
#include "features/formations/picker/UISwitchHeroPage.h"
#include "features/formations/upgrade/FormationArrayUpgradePage.h"
#include "features/home_land/HomeLandFormationData.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "features/pvp/LadderManager.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/Paged.h"
#include "kit/game/Sent.h"
#include "protocol/home_land.h"
#include "protocol/secret_place.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::Not;
using enum msg::CommonFormationType;

struct ModePages : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  template <class Page>
  Page& Open() {
    // A page whose Sample returns nothing sets up its data by itself and opens without a
    // parameter; otherwise the result of Sample is the parameter. Either way Sample runs before
    // the page opens.
    if constexpr (std::is_void_v<decltype(Page::Sample())>) {
      Page::Sample();
      OpenPage(std::string(PageClass<Page>::pageName));
    } else {
      OpenPage(std::string(PageClass<Page>::pageName), Page::Sample());
    }
    Frames(5);
    return *PageManager::Instance().GetPage<Page>();
  }
  // Presses the place of a position, and answers the picker if it opens.
  UISwitchHeroPage* PressPlace(int battlePos) {
    auto* panel = FindShown("adjustPanel")->Get<FomationAdjustPanel>();
    panel->OnFormationItemClick(battlePos);
    Frames(3);
    // Null means that the press opened no picker, which is how the tests recognise a place that
    // can't be changed.
    return Picker();
  }
  static UISwitchHeroPage* Picker() {
    auto* picker = PageManager::Instance().GetPage<UISwitchHeroPage>();
    // A page that is found but not open counts as no picker.
    return picker && picker->IsOpen() ? picker : nullptr;
  }
  int ChooseFirst() {
    // Read before the press, as the picker may be closed afterwards. A picker must be open and
    // offer somebody, since neither is checked here.
    const int hero = Picker()->Candidates().front()->heroId;
    Press("UISwitchHeroPage/switchBtn");
    Frames(3);
    // Only some choices ask for confirmation in a detail page, so the button is pressed just when
    // it is there.
    if (FindShown("subHeroDetailPage/confirmBtn")) Press("subHeroDetailPage/confirmBtn");
    Frames(5);
    return hero;
  }
  static int EmptyPlace(const FormationData& formation) {
    // Takes the first empty slot in list order, not the lowest position. The result is
    // dereferenced, so the formation must have a free slot.
    return Find(formation.battleHeros, [](const BattleHeroData& slot) { return !slot.battleHero; })->battlePos;
  }
  // Gives the formation of the latest save only, or null if none was sent, so ask again after each
  // step that may save.
  const msg::CommonFormationData* Saved() {
    const auto* sent = server.Last<msg::CSSetCommonFormation>();
    return sent ? &*sent->commonFormation : nullptr;
  }
};

TEST_F(ModePages, TheArenaSavesAReplacementAtOnceButAnotherLayoutOnlyWhenItIsPutIntoUse) {
  auto& page = Open<FormationArenaOperatePage>();
  PressPlace(page.CurFormation()->GetHeroBySoltIndex(3)->battlePos);
  const int chosen = ChooseFirst();
  ASSERT_TRUE(Saved());
  EXPECT_EQ(Saved()->formationType, ARENA_FORMATION);
  EXPECT_TRUE(Find(Saved()->playerFormation->formationItems, &msg::FormationItem::heroId, chosen));
  EXPECT_TRUE(page.CurFormation()->GetHeroByHeroId(chosen));

  // The count is compared after the tab is changed: looking at another layout alters the page's
  // formation but sends nothing until arrayOnBtn is pressed.
  const auto saves = Sent<msg::CSSetCommonFormation>(server);
  const int other = page.CurFormation()->curArrayId == 1 ? 2 : 1;
  FindShown("arrayLeftTabTree")->Get<ArrayLeftTabTree>()->SelectTab(other);
  Frames(3);
  EXPECT_EQ(page.CurFormation()->curArrayId, other);
  EXPECT_EQ(Sent<msg::CSSetCommonFormation>(server), saves);
  Press("bottomInfoPanel/arrayOnBtn");
  Frames(5);
  EXPECT_EQ(Saved()->playerFormation->formationId, other);

  // Opening the upgrade page over this one and closing it again must not bring back the layout
  // used before.
  OpenPage("FormationUpgradePage", FormationArrayUpgradePageParams{.arrayData = Role().GetArrayDataById(other)});
  Frames(5);
  PageManager::Instance().GetPage<FormationArrayUpgradePage>()->Close();
  Frames(5);
  EXPECT_EQ(PageManager::Instance().GetPage<FormationArenaOperatePage>()->CurFormation()->curArrayId, other);
}

TEST_F(ModePages, ALayoutThatIsOpenedCanBeUsedAtOnce) {
  auto& page = Open<FormationLPOperatePage>();
  // Any locked layout will do: its places refuse a press until the server opens it.
  const auto layout = Find(Role().arrays, [](const ArrayData& array) { return !array.isUnlock; });
  FindShown("arrayLeftTabTree")->Get<ArrayLeftTabTree>()->SelectTab(layout->arrayId);
  EXPECT_FALSE(PressPlace(page.CurFormation()->battleHeros[0]->battlePos));
  // The server opens the layout while the page is showing it, so the page has to take up the news
  // without being opened again.
  server.Push(msg::SCOpenFormation{.formationIds = {layout->arrayId}});
  Frames(5);
  EXPECT_TRUE(FindShown("bottomInfoPanel/arrayOnBtn"));
  ASSERT_TRUE(PressPlace(page.CurFormation()->battleHeros[0]->battlePos));
  ChooseFirst();
  EXPECT_EQ(Saved()->playerFormation->formationId, layout->arrayId);
}

TEST_F(ModePages, ThreeAreAllThatFightThreeOnThree) {
  auto& page = Open<LadderMatch3V3OperatePage>();
  // The sample starts with two fighters, so one more reaches the limit of three.
  ASSERT_EQ(page.CurFormation()->GetBattleHeroCount(), 2);
  ASSERT_TRUE(PressPlace(EmptyPlace(*page.CurFormation())));
  ChooseFirst();
  EXPECT_EQ(Saved()->formationType, INTEGRAL_3V3_FORMATION);
  EXPECT_TRUE(Saved()->playerFormation->assistFormationItems.empty());
  EXPECT_FALSE(PressPlace(EmptyPlace(*page.CurFormation())));
  EXPECT_THAT(Texts(), Contains(T("Max_Up_Hero", 3)));
  // Replacing a fighter keeps the count at three, so an occupied place still opens the picker when
  // a free one no longer does.
  EXPECT_TRUE(PressPlace(page.CurFormation()->GetHeroBySoltIndex(0)->battlePos));
}

TEST_F(ModePages, TheLaddersKeepAFormationEach) {
  auto& page = Open<FormationNewLadderPage>();
  EXPECT_THAT(Texts(), Contains(T("PracticeFormation")));
  PressPlace(page.CurFormation()->GetHeroBySoltIndex(1)->battlePos);
  const int chosen = ChooseFirst();
  EXPECT_EQ(Saved()->formationType, INTEGRAL_PRACTICE_FORMATION);
  const auto kept = LadderManager::Instance().CurFormationData();
  EXPECT_TRUE(kept->GetHeroByHeroId(chosen));
  std::swap(kept->battleHeros[0]->battlePos, kept->battleHeros[1]->battlePos);  // as by a drag
  // Noted after the swap, so the check below tells that closing the page takes back the layout but
  // keeps the places.
  const int place = kept->GetHeroByHeroId(chosen)->battlePos;
  FindShown("arrayLeftTabTree")->Get<ArrayLeftTabTree>()->SelectTab(2);
  // The page works on the kept formation itself, so a mere look at layout 2 already changes it.
  // Closing must therefore restore layout 1, or the look would count as a choice.
  EXPECT_EQ(kept->curArrayId, 2);
  page.Close();
  Frames(3);
  EXPECT_EQ(kept->curArrayId, 1);  // the other layout was only looked at
  EXPECT_EQ(kept->GetHeroByHeroId(chosen)->battlePos, place);

  // The same page now serves the other ladder, whose formation is still empty although the first
  // one has heroes.
  LadderManager::Instance().AreaType = LadderType::SSR;
  const auto saves = Sent<msg::CSSetCommonFormation>(server);
  OpenPage("FormationNewLadderPage");
  Frames(3);
  EXPECT_EQ(PageManager::Instance().GetPage<FormationNewLadderPage>()->CurFormation()->GetBattleHeroCount(), 0);
  FindShown("arrayLeftTabTree")->Get<ArrayLeftTabTree>()->SelectTab(2);
  EXPECT_EQ(Sent<msg::CSSetCommonFormation>(server), saves);
}

TEST_F(ModePages, NothingCanBePutIntoUseBeforeTheServerHasAnswered) {
  // The handler returns nothing, so the page's request stays unanswered and its button for using a
  // layout must not appear.
  server.Answer([](const msg::CSGetCommonFormation&) {});
  OpenPage("FormationExploreOperatePage");
  Frames(5);
  EXPECT_TRUE(FindShown("FormationExploreOperatePage"));
  EXPECT_FALSE(FindShown("arrayOnBtn"));
}

TEST_F(ModePages, TheTopWarHasItsOwnNumberOfHeroesForEachBout) {
  auto& formations = LadderCompetitionManager::Instance().onceLadderCompetitionModel.ladderCompetitionFormationData;
  formations.curFormationType = CCommonFormationType::LADDER_COMPETITION_FIGHT1;
  OpenPage("FormationLPOperatePage");
  Frames(5);
  auto& page = *PageManager::Instance().GetPage<FormationLPOperatePage>();
  // This bout takes two heroes, so the count goes 1, 2 and the next free place is refused with a
  // tip.
  for (int count = 1; count <= 2; ++count) {
    ASSERT_TRUE(PressPlace(EmptyPlace(*page.CurFormation())));
    ChooseFirst();
    EXPECT_EQ(page.CurFormation()->GetBattleHeroCount(), count);
  }
  EXPECT_EQ(Saved()->formationType, LADDER_COMPETITION_FIGHT1);
  const auto kept = formations.curFormationData();
  std::swap(kept->battleHeros[0]->battlePos, kept->battleHeros[1]->battlePos);  // as by a drag
  // Going to layout 2 and back to 1 must leave the swapped places as they are.
  for (const int layout : {2, 1}) FindShown("arrayLeftTabTree")->Get<ArrayLeftTabTree>()->SelectTab(layout);
  EXPECT_EQ(page.CurFormation()->battleHeros[0]->battlePos, kept->battleHeros[0]->battlePos);
  EXPECT_FALSE(PressPlace(EmptyPlace(*page.CurFormation())));
  EXPECT_THAT(Texts(), Contains(T("FormationNumMax")));
}

TEST_F(ModePages, InTheBloodyFightOnlyTheUnhurtAssist) {
  auto& page = Open<FormationBFOperatePage>();
  auto& fight = BloodyFightData::Instance();
  // A fighter's place opens no picker in this mode, so the rest of the test changes the
  // assistants.
  EXPECT_FALSE(PressPlace(page.CurFormation()->GetHeroBySoltIndex(0)->battlePos));
  const auto reserve =
      Find(fight.heros, [&](const auto& entry) { return !entry.second.setFight && !entry.second.subHero; });
  reserve->second.state = BFHeroData::Fallen;

  Press("switchArrow");
  Frames(10);
  FindShown("subAdjustPanel")->Get<FormationSubAdjustPanel>()->OnFormationItemClick(0);
  Frames(3);
  ASSERT_TRUE(Picker());
  EXPECT_THAT(Each(Picker()->Candidates(), &HeroData::heroId), Not(Contains(reserve->first)));
  const int chosen = ChooseFirst();
  // The choice is recorded twice, as a flag on the hero's entry and as a slot in the formation,
  // and both have to agree.
  EXPECT_TRUE(fight.GetHero(chosen)->subHero);
  EXPECT_TRUE(Find(fight.formation->GetAllSubBattleHeros(), &HeroData::heroId, chosen));

  for (const auto& slot : fight.formation->subBattleHeros) {  // as after a change to a layout with less room
    // Moves the assistants past the places there are. On closing, their slots must be emptied and
    // the flag cleared too, or a hero would stay marked as an assistant whom no slot holds.
    if (slot->battleHero) slot->pos += 4;
  }
  page.Close();
  Frames(3);
  EXPECT_EQ(fight.formation->GetSubBattleHeroCount(), 0);
  EXPECT_FALSE(fight.GetHero(chosen)->subHero);
}

TEST_F(ModePages, LeavingTheSeaFightWarnsOfFreePlaces) {
  auto& page = Open<FormationSFOperatePage>();
  EXPECT_THAT(Texts(), Contains(T("uf_formation_name", 1)));
  // One free assistant's place is enough: the close button then shows a warning and leaves the
  // page open.
  page.CurFormation()->subBattleHeros[0]->CleanHero();
  Press("FormationSFOperatePage/closeBtn");
  Frames(5);
  EXPECT_TRUE(page.IsOpen());
  EXPECT_THAT(Texts(), Contains(T("Sub_Formation_NotFilled")));
}

TEST_F(ModePages, TheHomeLandIsDefendedByOwnHeroesAndARentedOne) {
  auto& page = Open<FormationHomeLandPage>();
  // Two own heroes and one rented make three. The rented one keeps the id of his owner, 77, which
  // is how the two kinds are told apart.
  page.OnChoseHero(*page.CurFormation(), {112003, 111002}, msg::RentHero{.playerId = 77, .heroId = 113004});
  EXPECT_EQ(page.CurFormation()->GetBattleHeroCount(), 3);
  EXPECT_EQ(page.CurFormation()->GetHeroByHeroId(113004)->playerId, 77);
  Press("FormationHomeLandPage/closeBtn");
  Frames(3);
  const auto* sent = server.Last<msg::CSDefineHomeLandFormation>();
  ASSERT_TRUE(sent);
  EXPECT_EQ(sent->formation->formationItems.size(), 3u);
  // The heroes are sent in the order they were given, own ones first, so entry 2 is the rented
  // one.
  EXPECT_EQ(sent->formation->formationItems[2]->fPlayerId, 77);
  EXPECT_EQ(HomeLandFormationData::Instance().haveRentHeroIndex, 0);
}

TEST_F(ModePages, TheSecretPlaceTellsThePowerAndStartsItsFight) {
  auto& page = Open<FormationSPFOperatePage>();
  EXPECT_THAT(Texts(), Contains("1/3"));
  const auto only = page.CurFormation()->GetHeroBySoltIndex(0);
  PressPlace(EmptyPlace(*page.CurFormation()));
  const int chosen = ChooseFirst();
  EXPECT_TRUE(page.CurFormation()->GetHeroByHeroId(chosen));
  // The power is asked for with some delay after a change, so time must pass before the request
  // can be read. It names two heroes, the one from the sample and the one just chosen.
  Advance(1);
  const auto* asked = server.Last<msg::CSGetSecretPlaceFormationFightPower>();
  EXPECT_EQ(asked->heroInfos.size(), 2u);
  Press("FormationSPFOperatePage/fightBtn");
  Frames(3);
  const auto* fight = server.Last<msg::CSStartSecretPlaceFight>();
  ASSERT_TRUE(fight);
  EXPECT_EQ(fight->heroInfos.size(), 2u);
  EXPECT_EQ(fight->groupId, 1);

  for (const auto& slot : page.CurFormation()->battleHeros) slot->CleanHero();
  // The slots were emptied behind the page's back, so the event has to tell it before the fight
  // button is pressed.
  EventManager::TriggerEvent(CommonEvent::SECRET_FORMATION_UPDATE, page.CurFormation());
  Press("FormationSPFOperatePage/fightBtn");
  Frames(3);
  EXPECT_THAT(Texts(), Contains(T("Please_Up_Hero")));
  // Still the one fight started above: the empty formation was refused before anything was sent.
  EXPECT_EQ(Sent<msg::CSStartSecretPlaceFight>(server), 1);
}
}
