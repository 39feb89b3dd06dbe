/*
 * Tests the pages of the summer activity and the state of its card boards. The fixture opens the
 * main page for each test, and from there a test visits the board or the missions, taps and takes
 * its rewards. The last test works on SummerFlips alone, with small tables of its own, to reach
 * rounds that would take long to play.
 */
#include "features/festivals/summer/SummerFlips.h"
#include "features/player/CaptainTest.h"
#include "kit/GivenRows.h"
#include "queries/SummerActivityBlo.h"
#include "ui/MessageBoxManager.h"

namespace {
struct SummerPages : CaptainTest {
  void SetUp() override {
    CaptainTest::SetUp();
    Open("SummerActivity/SummerActivityMainPage");
    Advance(0.5);
  }
  void Visit(std::string_view button) {
    Tap(button);
    Advance(0.5);
  }
  // Tells whether a reward was shown and clears it away either way, so a missing one is reported
  // by the caller and does not stop the cards that follow.
  bool TakeReward() {
    const bool isPaid = PageManager::Instance().IsOpen("GetPage");
    PageManager::Instance().ClosePage("GetPage");
    Advance(1.5);
    return isPaid;
  }
};

TEST_F(SummerPages, CardsPayOnceAndAFullBoardMakesRoomForTheNext) {
  Visit("flipBtn");
  const std::string board = TextOf("roundText");
  for (int card = 0; card < 4; ++card) {
    ASSERT_EQ(TextOf("roundText"), board);
    // The second press comes while the first card is still turning. The last request must still
    // name the card whose turn it is.
    Tap("cardPrefab/back", 0.1);
    Press(CenterOf(*FindShown("cardPrefab/back")));
    Advance(0.8);
    EXPECT_EQ(server.Last<msg::CSSummerFlipCard>()->showIndex, card) << "one after the other";
    if (card == 3) KeepPicture("summer_cards");
    EXPECT_TRUE(TakeReward());
  }
  // The fourth card fills the board, so a new round begins. Four of the five turns are spent, and
  // the fifth is used below.
  EXPECT_NE(TextOf("roundText"), board);
  EXPECT_EQ(TextOf("leftTimesText"), "1/5");
  EXPECT_FALSE(FindShown("rewardIcon")) << "all lie face down";

  Tap("cardPrefab/back");
  Advance(0.8);
  EXPECT_TRUE(TakeReward());
  PageManager::Instance().CurrentPage()->Close();
  Advance(0.5);
  // The card turned on the new board must still be face up after the page was left and entered
  // again.
  Visit("flipBtn");
  EXPECT_TRUE(FindShown("rewardIcon"));
}

TEST_F(SummerPages, NoReplyLocksTheBoard) {
  Visit("flipBtn");
  server.Answer([](const msg::CSSummerFlipCard&) { return msg::SCSummerFlipCard{.code = 1}; });
  Tap("cardPrefab/back");
  EXPECT_THAT(Tips(), testing::Contains("This card cannot be turned now"));

  ExpectError("Timeout");
  // The wait is meant to outlast the time allowed for a reply. The box that reports it is cleared
  // afterwards, as the next tap has to reach the cards.
  server.isStalled = true;
  Tap("cardPrefab/back");
  Advance(16);
  server.isStalled = false;
  MessageBoxManager::Clear();
  Advance(1);
  // The reply names whichever card was asked for, so the test need not know which one was tapped.
  server.Answer([](const msg::CSSummerFlipCard& asked) {
    return msg::SCSummerFlipCard{.leftTimes = 3, .flippedIndex = {asked.showIndex}, .flippedCardIds = {2}};
  });
  Tap("cardPrefab/back");
  Advance(1);
  EXPECT_EQ(TextOf("leftTimesText"), "3/5");
  EXPECT_TRUE(FindShown("rewardIcon"));
}

TEST_F(SummerPages, TasksAndChestsPayOnce) {
  Visit("missionBtn");
  Tap("weeklyTasks/canReceiveObj");
  Advance(0.5);
  EXPECT_EQ(server.Last<msg::CSSummerTaskAward>()->taskId, 1);
  EXPECT_TRUE(TakeReward());
  Tap("claimAllBtn");
  Advance(0.5);
  EXPECT_TRUE(TakeReward());
  // The chests were emptied by the tap before, so this one can only bring the tip.
  Tap("claimAllBtn");
  EXPECT_THAT(Tips(), testing::Contains("No chest is ready yet"));

  Tap("itemClone2");
  Advance(0.5);
  Tap("challengeTasks/canReceiveObj");
  Advance(0.5);
  EXPECT_EQ(server.Last<msg::CSSummerTaskAward>()->taskId, 22);
}

TEST_F(SummerPages, TheGreetingLeadsThereAndIsGone) {
  // The main page from the fixture must go first, or its button would be found without the
  // greeting having led there.
  PageManager::Instance().CurrentPage()->Close();
  Open("SummerActivity/SummerActivityLoginPopupPage");
  Tap("goBtn");
  Advance(0.5);
  ASSERT_TRUE(FindShown("flipBtn"));
  PageManager::Instance().CurrentPage()->Close();
  Advance(0.5);
  EXPECT_FALSE(FindShown("goBtn") || FindShown("flipBtn"));
}

TEST_F(SummerPages, KnowWhenAllBoardsAreTurned) {
  GivenRows(tableSummerActivityTimeDao, {{.id = 7, .groupId = 7}});
  // Two rounds of two cards each: the activity is over once both cards of round 2 are turned.
  GivenRows(tableSummerActivityFlipRoundDao,
            {{.id = 1, .groupId = 7, .round = 1, .cardCount = 2}, {.id = 2, .groupId = 7, .round = 2, .cardCount = 2}});
  GivenRows(tableSummerActivityFlipCardDao, {{.id = 1, .groupId = 7, .round = 2, .cardId = 4, .faceAward = "4,0,10"},
                                             {.id = 2, .groupId = 7, .round = 2, .cardId = 5, .faceAward = "4,0,20"}});
  const auto at = [](int round, std::vector<int> flipped, std::vector<int> cards) {
    SummerFlips flips;
    flips.Enter(msg::SCSummerActivityInfo{.actId = 7, .flip = msg::SummerFlipInfo{round, 5, 5, flipped, cards}});
    return flips;
  };
  // Round 1 is full here, but round 2 is still to come.
  EXPECT_FALSE(at(1, {0, 1}, {}).IsOver());
  EXPECT_FALSE(at(2, {0}, {}).IsOver());
  EXPECT_TRUE(at(2, {0, 1}, {}).IsOver());
  EXPECT_TRUE(at(3, {}, {}).IsOver()) << "there is no such board";
  EXPECT_TRUE(SummerFlips().IsOver());

  SummerFlips flips = at(2, {1}, {4});
  // Both places are turned, but the reply names only card 4, which lay on place 1. Card 5 is the
  // only one left for place 0, and its award is 20.
  flips.Flipped(0, {.leftTimes = 4, .flippedIndex = {1, 0}, .flippedCardIds = {4}});
  EXPECT_EQ(flips.FaceOf(0)->num, 20) << "the one that was not seen yet";
  // The new round is the one already entered, so there is nothing to move on to.
  EXPECT_FALSE(flips.NextRound({.roundFinished = true, .newRound = 2}));
  EXPECT_TRUE(flips.IsOver());
}
}
