/*
 * Climbs the tower page against a local server: the next chapter, a sweep, a new beginning, the
 * line-up, the weekly tasks and the pass. Open brings up the page with its info shown; the tests
 * then tap and compare texts, red points and requests. Answers and the server's clock are set
 * before the page opens, because it is filled from them, and server.Forget marks the moment from
 * which requests count.
 */
#include <gmock/gmock.h>

#include "base/Clock.h"
#include "data/settings/GameUserData.h"
#include "features/challenges/CrawTowerFormationData.h"
#include "features/challenges/tower/CrawlTowerPassPage.h"
#include "features/challenges/tower/CrawlTowerSweepPage.h"
#include "features/challenges/tower/CrawlTowerWeekTaskPage.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/GivenHeartbeat.h"
#include "kit/game/InBattle.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

struct CrawlTowerTest : InBattle {
  void Open() {
    OpenPage("CrawlTowerPage");
    Advance(1);
    ASSERT_TRUE(FindShown("CrawlTowerPage/info"));
  }
  static bool Shows(std::string_view chapter) { return FindShown(fmt::format("CrawlTowerPage/{}", chapter)); }
};

TEST_F(CrawlTowerTest, TheNextChapterIsWonAndTheWayGoesOn) {
  GivenHeartbeat();
  ASSERT_NO_FATAL_FAILURE(Open());
  KeepPicture("crawl_tower");
  EXPECT_THAT(Texts(), Contains("Chapter 7"));
  Tap("challengeBtn");
  EXPECT_EQ(server.Last<msg::CSStartCrawlTower>()->chapterId, 7);
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return FindShown("CrawlTowerPage"); }));
  // The page needs time to move on, since the next tap must ask for 8 and not for 7 again.
  Advance(5);
  KeepPicture("crawl_tower_next");
  Tap("challengeBtn");
  EXPECT_EQ(server.Last<msg::CSStartCrawlTower>()->chapterId, 8);
}

TEST_F(CrawlTowerTest, OnClassicServersTheLineUpIsSavedFirst) {
  Account().isClassicServer = true;
  // The flag belongs to the account and not to this test, so its reset is queued before any ASSERT
  // can end the test.
  atEnd.push_back([] { Account().isClassicServer = false; });
  ASSERT_NO_FATAL_FAILURE(Open());
  Tap("challengeBtn", 1);
  ASSERT_TRUE(FindShown("NormalFormationPage"));
  // The tap opens the line-up instead of a fight, so nothing may have been started yet.
  EXPECT_FALSE(server.Last<msg::CSStartCrawlTower>());
  server.Forget();
  Tap("extraPanel/fightBtn", 1);
  std::vector<int> sent;
  for (const Message& request : server.Received()) {
    // Other requests may come in between, so only these two kinds are kept. ElementsAre then
    // demands exactly one save followed by one start.
    if (request.As<msg::CSSetCommonFormation>() || request.As<msg::CSStartCrawlTower>()) sent.push_back(request.Id());
  }
  // ElementsAre takes its arguments by reference; int{} makes a plain value of each Id.
  EXPECT_THAT(sent, ElementsAre(int{msg::CSSetCommonFormation::Id}, int{msg::CSStartCrawlTower::Id}));
  EXPECT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttackWait));
}

TEST_F(CrawlTowerTest, ASweepAndANewBeginning) {
  ASSERT_NO_FATAL_FAILURE(Open());
  Tap("sweepBtn", 1);
  ASSERT_TRUE(FindShown("CrawlTowerSweepPage"));
  KeepPicture("crawl_tower_sweep");
  PageManager::Instance().GetPage<CrawlTowerSweepPage>()->Close();
  Advance(0.5);
  // The sweep ends at 10, above the 7 at which the player begins.
  EXPECT_THAT(Texts(), Contains("Chapter 10"));
  EXPECT_TRUE(FindShown("taskRedPoint")) << "a task is done by it";

  Tap("resetBtn");
  Tap("BtnOK", 3);
  // Contains compares whole texts, so "Chapter 10" would not pass for "Chapter 1".
  EXPECT_THAT(Texts(), Contains("Chapter 1"));
  server.Forget();
  Tap("resetBtn");
  EXPECT_FALSE(FindShown("BtnOK")) << "the player stands at the foot already";
}

TEST_F(CrawlTowerTest, TheTopCannotBeClimbed) {
  // Puts the player at chapter 20 from the start. The tap must then bring a message and send no
  // request.
  server.Answer(
      [](const msg::CSEnterCrawlTower&) { return msg::SCEnterCrawlTower{.curChapterId = 20, .restTimes = 1}; });
  ASSERT_NO_FATAL_FAILURE(Open());
  Tap("challengeBtn");
  EXPECT_FALSE(server.Last<msg::CSStartCrawlTower>());
  EXPECT_THAT(Texts(), Contains(T("Maze_MaxLayer")));
}

TEST_F(CrawlTowerTest, KeepsALineUpOfItsOwn) {
  ASSERT_NO_FATAL_FAILURE(Open());
  Tap("formationBtn", 1);
  ASSERT_TRUE(server.Last<msg::CSSetCommonFormation>()) << "it begins with the player's own";
  // The type keeps this line-up apart from others that are saved by the same request.
  EXPECT_EQ(server.Last<msg::CSSetCommonFormation>()->commonFormation->formationType,
            msg::CommonFormationType::CRAWL_TOWER_FORMATION);
  EXPECT_TRUE(FindShown("FormationCrawTowerPage"));
}

// A Sunday belongs to the week that began six days before it.
TEST_F(CrawlTowerTest, TasksOfTheWeekAreClaimedByTheServersDays) {
  // The week shown must run from Monday 10/26 to this Sunday. Weeks counted from Sunday would
  // begin at 11/01 instead.
  ServerTimerTool::CorrectTime(Date(2026, 11, 1, 12).Unix());
  ASSERT_NO_FATAL_FAILURE(Open());
  Tap("taskBtn");
  KeepPicture("crawl_tower_tasks");
  EXPECT_THAT(Texts(), Contains("10/26 - 11/01"));
  Tap("canReceiveObj", 2);
  EXPECT_EQ(server.Last<msg::CSGetCrawlTowerTask>()->taskId, 1);
  // The reward page lies on top and is closed before the task list is read.
  ClosePage("GetPage");
  EXPECT_FALSE(FindShown("canReceiveObj"));
  PageManager::Instance().GetPage<CrawlTowerWeekTaskPage>()->Close();
  Advance(0.2);
  // The claim must reach the tower page below as well: no task is waiting, so its red point goes
  // out.
  EXPECT_FALSE(FindShown("taskRedPoint"));
}

TEST_F(CrawlTowerTest, ThePassOpensTheSecondRewardOfEachStep) {
  OpenPage("CrawlTowerPassPage");
  Advance(0.5);
  KeepPicture("crawl_tower_pass");
  // Counts the rows with a reward to claim. The rows are searched anew at each call, so it can be
  // compared before and after the purchase, and ActiveInTree leaves out marks whose parents are
  // hidden.
  const auto waiting = [] {
    return std::ranges::count_if(FindAll<CrawlTowerPassRewardItem>(),
                                 [](const auto* row) { return row->node.FindDeep("canReceiveObj")->ActiveInTree(); });
  };
  const auto before = waiting();
  Tap("buyBtn");
  EXPECT_FALSE(FindShown("buyPassObj"));
  EXPECT_EQ(waiting(), before + 1) << "the first step owes its second reward now";
  // The reward claimed is that of the first step, with the id 1.
  Tap("canReceiveObj", 2);
  EXPECT_EQ(server.Last<msg::CSGetCrawlTowerPassReward>()->rewardId, 1);
  EXPECT_TRUE(FindShown("GetPage"));
}
}
