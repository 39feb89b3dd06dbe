/*
 * Follows the puzzle page through its paid lines, its draws and its joker exchange, comparing the
 * page, PuzzleData and the requests sent. Rewards appear in GetPage, which has to be closed before
 * the test goes on with the puzzle beneath.
 */
#include <gmock/gmock.h>

#include "features/mini_games/MiniGameTest.h"
#include "features/mini_games/puzzle/PuzzleData.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/PageManager.h"

namespace {
using enum PuzzleData::Line;

struct PuzzleTest : MiniGameTest {
  static PuzzleData& Puzzle() { return PuzzleData::Instance(); }
  void Open() {
    OpenPage("PuzzlePage");
    Advance(7);
  }
  void CloseRewards(double seconds = 3) {
    // A failed ASSERT leaves only this helper; the test that called it runs on.
    ASSERT_TRUE(PageManager::Instance().IsOpen("GetPage"));
    ClosePage("GetPage");
    Advance(seconds);
  }
};

TEST_F(PuzzleTest, ALineIsPaidOnceItIsComplete) {
  Open();
  EXPECT_TRUE(Puzzle().HaveRewardActived(Row, 0));
  EXPECT_FALSE(Puzzle().HaveRewardActived(Column, 0));
  Press(*FindShown("rowTreasures")->Children().front());
  Advance(1);
  CloseRewards();
  EXPECT_TRUE(Puzzle().HaveRewardTaken(Row, 0));
  // With the first row taken nothing is left to claim, so that row was the only one ready.
  EXPECT_FALSE(Puzzle().AnyActiveRewardNoTaken());
}

TEST_F(PuzzleTest, TicketsAreBoughtForADrawWhichThenFollows) {
  // Two tickets are too few for a draw of five. The draw may therefore go out only after the
  // purchase is confirmed, and then without a second tap on gachaFive.
  GivenCount(217011, 2);
  Open();
  Tap("gachaFive");
  EXPECT_FALSE(server.Last<msg::CSGetPuzzleFrag>());
  Tap("BtnOK", 1);
  ASSERT_TRUE(server.Last<msg::CSGetPuzzleFrag>());
  EXPECT_EQ(server.Last<msg::CSGetPuzzleFrag>()->times, 5);
  CloseRewards(5);
}

TEST_F(PuzzleTest, EachDrawnPieceHasItsPlaceAmongTheRewards) {
  Open();
  server.Push(msg::SCGetPuzzleFrag{.fragIndexes = {3, 3, 4}});
  Advance(2);
  KeepPicture("puzzle_drawn");
  const auto icons = FindShown("GetPage/content")->GetAllBelow<CommonIcon>();
  ASSERT_EQ(icons.size(), 3);
  EXPECT_TRUE(icons[0]->icon());
  // Labels count from one while indexes count from zero: 3, 3, 4 become A4, A4, A5. The duplicate
  // keeps an icon of its own.
  EXPECT_EQ(icons[0]->leftTop->GetText() + icons[1]->leftTop->GetText() + icons[2]->leftTop->GetText(), "A4A4A5");
  ClosePage("GetPage");
}

TEST_F(PuzzleTest, AJokerTakesThePlaceOfTheFirstMissingPiece) {
  Open();
  Tap("exchangeBtn");
  Tap("jokerBtn", 1);
  ASSERT_TRUE(server.Last<msg::CSPuzzleExchangeAnyFrag>());
  EXPECT_EQ(server.Last<msg::CSPuzzleExchangeAnyFrag>()->index, 5);
  CloseRewards();
  EXPECT_EQ(Puzzle().Amount(5), 1);
  // Without this, the first exchange would still be found as the last request and the check below
  // would fail.
  server.Forget();
  Tap("jokerBtn", 1);
  EXPECT_FALSE(server.Last<msg::CSPuzzleExchangeAnyFrag>()) << "that was the only joker";
}
}
