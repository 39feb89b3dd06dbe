/*
 * Drives the activity copy page by taps against a local server, and checks what stands on the
 * screen and which request the server got last. Open brings up the page at one kind of copy; the
 * tests then press a chapter card or a button and read Texts() or server.Last. Tests that fight go
 * on through PlayToResult and LeaveResult, then wait until the page is shown again, since it is
 * the state after the return that they judge.
 */
#include <gmock/gmock.h>

#include "base/Date.h"
#include "data/player/StaticData.h"
#include "features/challenges/activity_copy/ActivityCopySweepPage.h"
#include "features/challenges/activity_copy/ActivityCopyTabCell.h"
#include "features/challenges/activity_copy/ActivityRaidChapterCell.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/GivenHeartbeat.h"
#include "kit/game/InBattle.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/SampleReplies.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::Not;

struct ActivityCopyTest : InBattle {
  // Counted from 1, as the number is handed to the page and also serves as raidId in a reply
  // below. The chapters expected of a kind begin with its number: Break is 3 and has 303, Coin is
  // 4 and has 401.
  enum Type { Secret = 1, Train, Break, Coin, Exp };
  void Open(int type = Secret) {
    OpenPage("NewActivityCopyPage", type);
    Advance(1);
    // A failed ASSERT only leaves Open, not the test, so callers wrap it in
    // ASSERT_NO_FATAL_FAILURE.
    ASSERT_TRUE(FindShown("NewActivityCopyPage"));
  }
};

TEST_F(ActivityCopyTest, AChapterIsWonAndThePageComesBackWithItsKind) {
  GivenHeartbeat();
  ASSERT_NO_FATAL_FAILURE(Open(Break));
  KeepPicture("activity_copies");
  // The fight costs one attempt: 4/6 here has to read 3/6 once the page is back.
  EXPECT_THAT(Texts(), Contains("4/6"));
  Tap("switchBtn", 0.5);
  // A question may or may not come before a fight; it is confirmed only if it is there.
  if (FindShown("okButton")) Tap("okButton", 0.5);
  ASSERT_TRUE(server.Last<msg::CSActivityRaidEnterFight>());
  EXPECT_EQ(server.Last<msg::CSActivityRaidEnterFight>()->chapterId, 303) << "the one after those that were won";
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return FindShown("NewActivityCopyPage"); }));
  Advance(1);
  EXPECT_THAT(Texts(), Contains("3/6"));
  EXPECT_THAT(Texts(), Contains(T("Copy_Breakthrough")));
}

TEST_F(ActivityCopyTest, ATimedCopyIsClimbedAndAnotherStaysWithTheChosenChapter) {
  GivenHeartbeat();
  // Both kinds start from their first card. After a win Coin moves on from 401 to 402, while
  // Secret asks for 101 again.
  for (const auto& [type, first, second] : {std::tuple{Coin, 401, 402}, {Secret, 101, 101}}) {
    ASSERT_NO_FATAL_FAILURE(Open(type));
    Press(*FindAll<ActivityRaidChapterCell>().front()->node.Find("card"));
    Advance(0.3);
    for (const int chapter : {first, second}) {
      // No card is pressed in the second round, so the chapter asked for is the one the page kept
      // or moved to by itself.
      Tap("switchBtn", 0.5);
      if (FindShown("okButton")) Tap("okButton", 0.5);
      ASSERT_EQ(server.Last<msg::CSActivityRaidEnterFight>()->chapterId, chapter);
      ASSERT_TRUE(PlayToResult());
      ASSERT_TRUE(LeaveResult());
      ASSERT_TRUE(Until([] { return FindShown("NewActivityCopyPage"); }));
      Advance(3);
    }
  }
}

TEST_F(ActivityCopyTest, WhoIsSentToAnotherKindSeesIt) {
  ASSERT_NO_FATAL_FAILURE(Open(Break));
  // The page is still open from the line before, so this checks that an open page takes a new
  // kind.
  ASSERT_NO_FATAL_FAILURE(Open(Coin));
  EXPECT_THAT(Texts(), Contains(T("ActivityCopy_ChallengeMinutes")));
}

TEST_F(ActivityCopyTest, AKeyOpensATimedCopyUntilItIsGivenUp) {
  ASSERT_NO_FATAL_FAILURE(Open(Coin));
  EXPECT_FALSE(FindShown("giveUpBtn"));
  Tap("sweepBtn");
  Tap("BtnOK", 5);
  ASSERT_TRUE(FindShown("ActivityCopySweepPage"));
  EXPECT_EQ(server.Last<msg::CSActivityRaidQuickFight>()->chapterId, 0) << "the server chooses the chapters";
  KeepPicture("activity_copy_sweep");
  Tap("ActivityCopySweepPage/closeBtn", 1);
  ASSERT_TRUE(FindShown("giveUpBtn"));
  KeepPicture("activity_copy_running");
  Tap("giveUpBtn");
  EXPECT_FALSE(FindShown("giveUpBtn"));
}

TEST_F(ActivityCopyTest, AttemptsAreSharedAndBoughtAtRisingPrices) {
  auto& me = sample::PlayerOf(server);
  // Takes exactly as many as the player holds. With none left, the add button leads to the
  // question about buying.
  me.Take(sample::Item(219503, static_cast<int>(me.Count(sample::Item(219503)))));
  Frames(3);
  ASSERT_NO_FATAL_FAILURE(Open(Secret));
  Tap("addBtn");
  EXPECT_THAT(Texts(), Contains(T("CopyPageBuyContext", "3/3", 20)));
  Tap("BtnOK", 1);
  ASSERT_TRUE(server.Last<msg::CSActivityRaidBuy>());
  EXPECT_EQ(server.Last<msg::CSActivityRaidBuy>()->raidId, 5) << "the kind of attempts, not the copy";
  EXPECT_THAT(Texts(), Contains("5/6"));
  Tap("addBtn");
  // One purchase later the count has gone from 3/3 to 2/3 and the price from 20 to 40.
  EXPECT_THAT(Texts(), Contains(T("CopyPageBuyContext", "2/3", 40)));
  Tap("BtnOK", 1);
  Tap("addBtn");
  EXPECT_THAT(Texts(), Contains(T("ActivityCopyExchangeTimeTip")));
}

TEST_F(ActivityCopyTest, ASilencedSweepIsSentWithoutAQuestion) {
  Root().choices.isMarkedCopySweptTips = true;
  // Queued right after the change, because a failed ASSERT would skip a reset written as the last
  // line.
  atEnd.push_back([] { Root().choices.isMarkedCopySweptTips = false; });
  ASSERT_NO_FATAL_FAILURE(Open(Secret));
  EXPECT_FALSE(FindShown("sweepBtn")) << "the next chapter was not won yet";
  // The first chapter was won before, so choosing it brings the sweep button that was missing a
  // moment ago.
  Press(*FindAll<ActivityRaidChapterCell>().front()->node.Find("card"));
  Advance(0.3);
  Tap("sweepBtn");
  ASSERT_TRUE(server.Last<msg::CSActivityRaidQuickFight>());
  EXPECT_EQ(server.Last<msg::CSActivityRaidQuickFight>()->chapterId, 101);
}

TEST_F(ActivityCopyTest, ALockedChapterCannotBeChosen) {
  ASSERT_NO_FATAL_FAILURE(Open(Secret));
  // Counted from zero, this is the fifth chapter.
  Press(*FindAll<ActivityRaidChapterCell>().at(4)->node.Find("card"));
  Advance(0.3);
  EXPECT_THAT(Texts(), Contains(T("ActivityCopyClickTip")));
  Tap("switchBtn", 0.5);
  if (FindShown("okButton")) Tap("okButton", 0.5);
  // The refused press must leave the choice as it was: the fight is still for 103.
  EXPECT_EQ(server.Last<msg::CSActivityRaidEnterFight>()->chapterId, 103);
}

TEST_F(ActivityCopyTest, NewsOfTheCopiesLeaveThePlayerWhereTheyAre) {
  ASSERT_NO_FATAL_FAILURE(Open(Break));
  // Fetches the news while the page is open. If the refresh went back to a default kind,
  // breachText would vanish.
  Ask(msg::CSGetActivityRaidInfo{});
  Advance(0.5);
  EXPECT_TRUE(FindShown("breachText")) << "which only that kind has";
}

// A server may name no chapter as long as none was opened.
TEST_F(ActivityCopyTest, ATimedCopyCanAlwaysBeBegun) {
  // Set before the page opens, so that it is filled from an answer without any chapter. The fight
  // then has to ask for 401, the first of the kind.
  server.Answer([](const msg::CSGetActivityRaidInfo&) {
    return msg::SCGetActivityRaidInfo{{msg::ActivityRaidInfo{.raidId = Coin, .raidType = Coin, .openState = 2}}};
  });
  ASSERT_NO_FATAL_FAILURE(Open(Coin));
  Tap("switchBtn", 0.5);
  if (FindShown("okButton")) Tap("okButton", 0.5);
  ASSERT_TRUE(server.Last<msg::CSActivityRaidEnterFight>());
  EXPECT_EQ(server.Last<msg::CSActivityRaidEnterFight>()->chapterId, 401);
}

TEST_F(ActivityCopyTest, TrainingFollowsTheServersDay) {
  // The clock is set before the page opens, because the text expected below depends on the
  // weekday.
  ServerTimerTool::CorrectTime(Date(2026, 11, 3, 12).Unix());  // a Tuesday
  ASSERT_NO_FATAL_FAILURE(Open(Train));
  EXPECT_THAT(Texts(), Contains(T("activityRaidHP")));
}
}
