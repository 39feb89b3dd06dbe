/*
 * Covers the medal tabs of the decoration page: chat medals, sets, titles, name frames and battle
 * scenes. Medal lists are kept by MedalModelManager, which fills them from a full list and lets
 * later replies change entries already there. Battle scenes are asked for separately. Several
 * tests set end times a little ahead of the clock and advance past them, to see the open page
 * react by itself.
 */
#include "features/collections/DecorateFarmePageManager.h"
#include "features/collections/MedalModelManager.h"
#include "features/collections/medals/MedalSceneContent.h"
#include "features/collections/name_frames/NameFrameItem.h"
#include "features/player/CaptainTest.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Things.h"
#include "protocol/chat.h"
#include "ui/tabs/UITab.h"

namespace {
using testing::Contains;
using testing::Not;
using enum msg::MedalState;

struct Medals : CaptainTest {
  void OpenTab(DecorateFarmePageManager::PlayerFrameType tab) {
    DecorateFarmePageManager::OpenecorateFarmePage(tab);
    Advance(0.5);
  }
  // Sends a full list for one medal type and waits until it has been taken in.
  void PushMedals(int type, std::vector<msg::MedalDetail> details) {
    msg::MedalInfo info{.medalType = type};
    for (const auto& detail : details) info.details.emplace_back(detail);
    server.Push(msg::SCMedalInfo{info});
    Frames(3);
  }
};

TEST_F(Medals, AreWornAndTakenOffAndSeenInChats) {
  OpenTab(DecorateFarmePageManager::MedalChat);
  Tap("useBtn");
  Advance(0.3);
  EXPECT_FALSE(FindShown("useBtn"));
  const auto hears = server.Last<msg::CSUseMedal>();
  ASSERT_TRUE(hears);
  EXPECT_EQ(hears->id, 1);
  EXPECT_TRUE(FindShown("useText")) << "the list begins with the first again";
  Tap("rightArrowBtn");
  EXPECT_TRUE(FindShown("leftArrowBtn") && !FindShown("rightArrowBtn"));
  Tap("cancelUseBtn");
  Advance(0.3);
  EXPECT_TRUE(FindShown("useBtn"));
}

TEST_F(Medals, ASetTellsWhatItHolds) {
  OpenTab(DecorateFarmePageManager::Medal);
  EXPECT_THAT(Texts(), Contains("Contains 3 personalized items"));
  EXPECT_THAT(Texts(), Contains("Compass title"));
  EXPECT_FALSE(FindShown("useBtn"));
}

TEST_F(Medals, OneThatEndsWhileItIsShownIsLocked) {
  OpenTab(DecorateFarmePageManager::MedalTitle);
  // Ends 1.5 seconds from now, so the 2.2 seconds below pass the end while the title is on screen.
  // The lock must appear without a new message.
  PushMedals(msg::MedalType::MEDAL_TITLE, {{.id = 2, .state = HAVE, .deadTime = TheClock().UnixMilliseconds() + 1500}});
  EXPECT_FALSE(FindShown("lockObj"));
  Advance(2.2);
  EXPECT_TRUE(FindShown("lockObj"));
  EXPECT_THAT(Texts(), Contains("0 min 0 s"));
}

TEST_F(Medals, ATitleMayMove) {
  // Setting dynamicPic together with a sprite atlas path makes the title an animated one; the rows
  // must be in place before the tab is built.
  GivenRows(tableMedalTitleDao, {{.medalTitleId = 2, .dynamicPic = 1, .dynamicPath = "Atlas/Title/NameFrameAtlas"}});
  OpenTab(DecorateFarmePageManager::MedalTitle);
  EXPECT_TRUE(FindShown("spriteKitIcon") && FindShown("titleKit"));
}

TEST_F(Medals, ANameFramePlaysItsEffectInThePreviewAlone) {
  // Collects the names of the sprites that are on display at this moment below the given node,
  // each name once.
  const auto frames = [](std::string_view part) {
    std::set<std::string> names;
    for (auto* kit : FindShown(part)->GetAllBelow<GroupSpriteKit>()) names.insert(kit->Image()->Sprite()->name);
    return names;
  };
  OpenTab(DecorateFarmePageManager::NAME_FRAME);
  EXPECT_THAT(frames("frames"), Contains("nameframe_5_sparkling"));
  Press(*FindShown("frames")->GetAllBelow<NameFrameItem>().back());  // tried on, though it is not the player's
  Frames(3);
  EXPECT_THAT(frames("preview"), Contains("nameframe_6"));
}

TEST_F(Medals, RepliesChangeWhatIsListedAndAddNothing) {
  const auto& medals = MedalModelManager::Instance();
  constexpr int type = msg::MedalType::MEDAL_MARQUEE;
  const msg::MedalInfo news{type,
                            {msg::MedalDetail{.id = 1, .state = EQUIP}, msg::MedalDetail{.id = 9, .state = HAVE}}};
  // Both replies come before any list is known. They must not create one, or the type would look
  // loaded with just a part of its medals.
  server.Push(msg::SCUseMedal{news});
  server.Push(msg::SCUseMedal{});
  Frames(3);
  EXPECT_FALSE(medals.GetItemDatasByType(type)) << "nobody asked yet";
  PushMedals(type, {{.id = 1, .state = HAVE}, {.id = 77, .state = HAVE}});
  // Medal 1 is in the list and turns to EQUIP. Medal 9 is not and must not be added, so the size
  // stays at 2.
  server.Push(msg::SCUnlockMedal{news});
  Frames(3);
  ASSERT_EQ(medals.GetItemDatasByType(type)->size(), 2u);
  EXPECT_EQ(medals.GetItemDatasByType(type)->at(0).medalState, EQUIP);
  EXPECT_EQ(medals.GetItemDatasByType(type)->at(1).name, "") << "no table knows it";
}

TEST_F(Medals, BattleScenesAreAskedForUntilTheyAreKnown) {
  int asked = 0;
  server.Answer([&](const msg::CSGetUnlockFightMapId&) {
    // The first request is refused, so coming back to the tab asks again. The empty answer to the
    // second one counts as known, and the last visit sends no third request.
    if (++asked == 1) throw Refusal{"Not now."};
    return msg::SCGetUnlockFightMapId{};
  });
  OpenTab(DecorateFarmePageManager::MedalSence);
  EXPECT_FALSE(FindShown("senceItem"));
  for (const int tab : {DecorateFarmePageManager::Medal, DecorateFarmePageManager::MedalSence,
                        DecorateFarmePageManager::Medal, DecorateFarmePageManager::MedalSence}) {
    FindShown("uiTab")->Get<UITab>()->SwitchTab(tab);
    Advance(0.3);
  }
  EXPECT_TRUE(FindShown("senceItem"));
  EXPECT_EQ(asked, 2);
}

TEST_F(Medals, ABattleSceneIsUsedWhileItIsThePlayers) {
  server.Answer([](const msg::CSGetUnlockFightMapId&) {
    // Scene 1 ended a second ago and scene 2 has five hours left, so just the second can be used.
    return msg::SCGetUnlockFightMapId{{msg::UnlockFightMapInfo{1, TheClock().UnixMilliseconds() - 1000},
                                       msg::UnlockFightMapInfo{2, sample::InHours(5)}}};
  });
  OpenTab(DecorateFarmePageManager::MedalSence);
  EXPECT_FALSE(FindShown("btnUse")) << "the first one is over";
  // Chooses every scene in turn through its callback and so ends on the last one, the scene that
  // is still valid.
  for (auto* item : PageManager::Instance().CurrentPage()->node.GetAllBelow<MedalSceneItem>()) item->callBack();
  Tap("btnUse");
  EXPECT_EQ(server.Last<msg::CSSetCurrFightMapId>()->currMapId, 2);
  EXPECT_TRUE(FindShown("objZhuangBei"));
  Tap("btnDelete");
  EXPECT_TRUE(FindShown("btnUse"));
}

TEST_F(Medals, ComeBackAtTheBattleSceneThatWasLookedAt) {
  OpenTab(DecorateFarmePageManager::MedalSence);
  const std::string first = TextOf("mapName");
  Press(*PageManager::Instance().CurrentPage()->node.GetAllBelow<MedalSceneItem>().at(1)->node.Find("card"));
  Frames(3);
  const std::string chosen = TextOf("mapName");
  EXPECT_NE(chosen, first);
  // Covering the page with another and coming back must keep the chosen scene instead of starting
  // with the first.
  Open("BagPage");
  ClosePage("BagPage");
  Advance(1);
  EXPECT_EQ(TextOf("mapName"), chosen);
}
}
