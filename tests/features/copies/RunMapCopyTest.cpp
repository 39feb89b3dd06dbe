/*
 * Walks a run map from its entry to its result: boxes, two groups of foes, the health bar, the win
 * conditions and the way back to town. The fixture enters the map through a server push and waits
 * until its page is shown, so each of its tests starts on the map. Fights begin when the host is
 * placed near a group, and every wait is bounded, so a stuck scene fails instead of hanging. Tests
 * of the win condition change its table row between closing and reopening the page.
 */
#include <gmock/gmock.h>

#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/tutorial/BattleGuideCtrl.h"
#include "features/copies/run_map/MainSceneCopy1.h"
#include "kit/game/GivenGuides.h"
#include "kit/game/InBattle.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "protocol/raid.h"
#include "scene/JoyStickManager.h"
#include "scene/level/GameBoxManager.h"
#include "scene/level/MainSceneDataManager.h"
#include "startup/GameMain.h"
#include "tables/TableRaidRunMapWinCondition.h"

using testing::Contains;
using testing::HasSubstr;

namespace {
struct RunMapCopyTest : InBattle {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(InBattle::SetUp());
    server.Push(msg::SCPreEnterRunMapRaid{});
    ASSERT_TRUE(UntilEntered() && UntilOnTheMap());
  }
  // The half second is spent only after the page has appeared, and the comma keeps the result
  // true.
  bool UntilOnTheMap() {
    return Until([] { return FindShown("MainSceneCopy1/root"); }, 10) && (Advance(0.5), true);
  }
  // Puts the host 1.5 beside the box, then reports a click on it without a touch on the screen.
  // True means that the reward page came up within 6 seconds. The box must still exist, as an
  // opened one is no longer found.
  bool Opens(int box) {
    TheHost().SetPosition(GameBoxManager::Instance().FindBox(box)->Position() + Vec3(1.5f, 0, 0));
    JoyStickManager::NotifyClickObj(*GameBoxManager::Instance().FindBox(box));
    return Until([] { return FindShown("GetPage"); }, 6);
  }
  static bool LessonIs(BattleGuideStep step) { return BattleViewManager::Instance().guideCtrl->CurrentStep() == step; }
  static Node* Group(const std::string& id) { return MainSceneDataManager::Instance().FindSceneObject(id); }
  static std::string Words(const char* path) { return FindShown(path)->GetBelow<Text>()->GetText(); }
};

TEST_F(RunMapCopyTest, IsWalkedThroughFromItsFirstBoxToItsEnd) {
  EXPECT_THAT(Texts(), Contains(HasSubstr("2/2")));
  Tap("rewardBtn");
  EXPECT_THAT(Texts(), Contains(T("haventGetReward")));
  ASSERT_TRUE(Opens(1));
  PageManager::Instance().ClosePage("GetPage");
  EXPECT_FALSE(GameBoxManager::Instance().FindBox(1));

  // Placing the host here starts the fight with the first group. Afterwards "lookout" is gone,
  // "chief" remains, and the counter falls from 2/2 to 1/2.
  TheHost().SetPosition({71, 0, 68});
  ASSERT_TRUE(PlayToResult());
  BattleManager::Instance().RecordFightAutoType(0);  // who lets the crew fight by itself is taught nothing
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(UntilOnTheMap());
  EXPECT_FALSE(Group("lookout"));
  EXPECT_TRUE(Group("chief"));
  EXPECT_THAT(Texts(), Contains(HasSubstr("1/2")));

  // The guides are set up only now, so the first fight runs without a lesson and the second one
  // brings it.
  GivenGuides();
  TheHost().SetPosition({84, 0, 86});
  ASSERT_TRUE(Until([] { return LessonIs(BattleGuideStep::GUIDE_INTRODUCE_ANGER); }, 120));
  // The lesson is ended by hand before the fight is played to its result.
  BattleViewManager::Instance().guideCtrl->GuideOver();
  ASSERT_TRUE(PlayToResult());
  EXPECT_EQ(TheBattle().winCamp, FightCampEnum::Left);
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(UntilOnTheMap());
  EXPECT_THAT(Texts(), Contains(HasSubstr("#FFE668FF>Beat everybody")));
  Tap("autoPathBtn");
  ASSERT_TRUE(Until([] { return FindShown("GetPage"); }, 30)) << "nobody is left to be fought, so the chest is opened";
  PageManager::Instance().ClosePage("GetPage");
  ASSERT_TRUE(Until([] { return FindShown("winNextButton"); }, 8));
  EXPECT_FALSE(FindShown("MainSceneCopy1/root"));
  ASSERT_TRUE(Until(
      [&] {
        // Several screens may follow the victory. Each round presses the first of these that is
        // shown and waits a second, or waits half a second if there is none. It ends once the
        // scene is the town, or fails after 30 seconds.
        for (const char* next : {"nextObj", "ClickBoxShowButton", "winNextButton"}) {
          if (FindShown(next)) return Press(next), Advance(1), TheScene().SceneID == town;
        }
        Advance(0.5);
        return TheScene().SceneID == town;
      },
      30));
}

using RunMapEntryTest = InBattle;
TEST_F(RunMapEntryTest, TheLineUpForItGoesWithTheTown) {
  // With a map id in the message the line-up page comes first, unlike the empty message in the
  // fixture, which leads straight to the map.
  server.Push(msg::SCPreEnterRunMapRaid{.runMapId = 1});
  ASSERT_TRUE(Until([] { return FindShown("FormationConditionOperatePage/fightBtn"); }, 5));
  Press("FormationConditionOperatePage/fightBtn");
  ASSERT_TRUE(Until([] { return FindShown("MainSceneCopy1/root"); }, 20));
  // An empty name means that no page of the town is left below the map.
  EXPECT_EQ(PageManager::Instance().LowestPage(), "");
}

TEST_F(RunMapCopyTest, WhoLosesAllHealthIsSentBackAndBeginsAnewWithAll) {
  // Health arrives as a percentage, so 37 puts the slider at 0.37.
  Push(msg::SCRaidHpChange{37});
  EXPECT_FLOAT_EQ(FindShown("slider")->Get<Slider>()->Value(), 0.37f);
  KeepPicture("RunMap");
  Push(msg::SCRaidHpChange{0});
  // A second message below zero follows the defeat. It must not disturb the defeat screen, which
  // still has to appear and lead back to town.
  Push(msg::SCRaidHpChange{-5});
  EXPECT_FALSE(FindShown("MainSceneCopy1/root"));
  ASSERT_TRUE(Until([] { return FindShown("faildGameObjSecond"); }, 3));
  Advance(1);
  KeepPicture("RunMapDefeat");
  Press("backBtn");
  ASSERT_TRUE(UntilEntered());
  EXPECT_EQ(TheScene().SceneID, town);
  // The share of health is back at 1, so the next run starts with full health.
  EXPECT_EQ(GameMain::hpPer, 1);
}

TEST_F(RunMapCopyTest, TheResultWaitsForTheStoryThatHidesThePages) {
  auto& pages = PageManager::Instance();
  pages.HideUI();
  // The result arrives while the pages are hidden. They are then shown, hidden and shown again,
  // and the result must survive all of it.
  server.Push(msg::SCRunMapRaidSettle{.raidSettleInfo = msg::RaidSettleInfo{}, .isWin = true});
  Advance(1);
  pages.ShowUI();
  Advance(1);
  pages.HideUI();
  pages.ShowUI();
  ASSERT_TRUE(Until([] { return FindShown("normalBattleResult"); }, 5));
  EXPECT_FALSE(FindShown("MainSceneCopy1/root"));
}

TEST_F(RunMapCopyTest, WhoOnlyHasToArriveSeesNoGroupsToBeat) {
  PageManager::Instance().ClosePage("MainSceneCopy1");
  // The row is changed while the page is closed, so the reopened page reads the new condition.
  tableRaidRunMapWinConditionDao.GetById(1)->winType = msg::WinCondition::Arrive;
  PageManager::Instance().OpenPage("MainSceneCopy1", 1);
  Frames(2);
  EXPECT_FALSE(FindShown("monsterNumObj"));
  // A reopening must not bring the counter back either.
  PageManager::Instance().FindPage("MainSceneCopy1")->DoReopen();
  EXPECT_FALSE(FindShown("monsterNumObj"));
}

TEST_F(RunMapCopyTest, ATimeLimitCountsDownOnceAndAsksAgain) {
  PageManager::Instance().ClosePage("MainSceneCopy1");
  tableRaidRunMapWinConditionDao.GetById(1)->winType = msg::WinCondition::LiveTime;
  PageManager::Instance().OpenPage("MainSceneCopy1", 1);
  Frames(2);
  server.Forget();
  const auto asked = [&] {
    return std::ranges::count_if(server.Received(),
                                 [](auto& m) { return m.template As<msg::CSGetRunMapRaidConditions>(); });
  };
  const auto left = [&](int seconds) {
    // The times run from 10 to 10 plus the given seconds, so only their difference matters for the
    // countdown.
    Push(msg::SCGetRunMapRaidConditions{{msg::MainRaidContidion{msg::WinCondition::LiveTime, 10, 10 + seconds, 0}}});
  };
  left(3);
  // The second message replaces the first while it still counts. Two countdowns at once would run
  // too fast or ask twice.
  left(2);
  EXPECT_EQ(Words("limitTimeText"), "2 seconds");
  Advance(2.1);
  EXPECT_EQ(Words("limitTimeText"), "0 seconds");
  EXPECT_EQ(asked(), 0);
  // Brings the wait to 3.4 seconds. The server is asked once, some time after zero is reached and
  // not at that moment.
  Advance(1.3);
  EXPECT_EQ(asked(), 1);
  left(0);
  EXPECT_EQ(Words("limitTimeText"), "0 second");
}
}
