/*
 * Plays the catch puzzle through its page, with a simulated server answering the moves. A test may
 * first replace the server's answers, then opens the page and starts the hunt, and waits on the
 * shared game manager until the turn is the player's or the game is over. Cells are tapped by
 * names made of row and column, such as 5_6.
 */
#include "features/mini_games/catch_puzzle/CatchActionManager.h"
#include "features/mini_games/MiniGameTest.h"

namespace {
struct CatchPuzzle : MiniGameTest {
  static CatchActionManager& Game() { return CatchActionManager::Instance(); }
  void OpenHunt() {
    Open("CatchActionMainPage");
    Advance(1);
  }
  void StartHunt() {
    // Returns once the player may lay a mine. A failed ASSERT leaves only this method, so the
    // callers wrap it in ASSERT_NO_FATAL_FAILURE to stop as well.
    Tap("startBtn");
    ASSERT_TRUE(Until([] { return Game().IsCanSetNavy(); }));
  }
  // The kraken in the middle, with one way out.
  void GivenNearlyCaught(int turnWho = 1) {
    msg::SCStartCatchAction start{.steps = 4, .turnWho = turnWho};
    start.CatchActionCells = {msg::CatchActionCell{5, 5, 2}};
    // A cell of the message takes the column first, the pairs here the row first, hence the swap
    // below. The kraken at (5, 5) has six neighbours; five get a mine and (5, 6) stays open.
    for (const auto& [row, col] : {std::pair{5, 4}, {4, 4}, {4, 5}, {6, 4}, {6, 5}})
      start.CatchActionCells.push_back(msg::CatchActionCell{col, row, 1});
    // The answer is captured by copy because it is used after this method has returned.
    server.Answer([start](const msg::CSStartCatchAction&) { return start; });
    // Whatever cell is asked for comes back in the answer together with the state that ends the
    // hunt, so the first mine laid decides the game.
    server.Answer([](const msg::CSSetNavy& asked) {
      return msg::SCSetNavy{.gameState = 2,
                            .CatchActionCell = *asked.CatchActionCell,
                            .showInfo = msg::CatchActionGameOverShowInfo{.getResources = {sample::Item(211001, 7)}},
                            .steps = 5};
    });
    server.Answer([](const msg::CSGetCatchActionPersent&) { return msg::SCGetCatchActionPersent{63}; });
  }
  bool IsResultShown() {
    return Until([] { return PageManager::Instance().IsOpen("CatchResultPage"); }, 12);
  }
};

TEST_F(CatchPuzzle, IsWonWithTheLastMineAndBeginsAnew) {
  GivenNearlyCaught();
  OpenHunt();
  ASSERT_NO_FATAL_FAILURE(StartHunt());
  // The cell already holds a mine from the setup, so the tap must send nothing.
  Tap("5_4");
  EXPECT_FALSE(server.Last<msg::CSSetNavy>()) << "there is a mine already";
  Advance(1.5);
  KeepPicture("catch_puzzle");
  Tap("5_6");
  ASSERT_TRUE(server.Last<msg::CSSetNavy>());
  EXPECT_EQ(server.Last<msg::CSSetNavy>()->CatchActionCell->x, 6);
  EXPECT_EQ(server.Last<msg::CSSetNavy>()->CatchActionCell->cellType, 1);
  // Closing is refused while the final scene plays; otherwise the result would not be shown.
  Tap("CatchActionMainPage/closeBtn");
  EXPECT_TRUE(PageManager::Instance().IsOpen("CatchActionMainPage")) << "the end is to be seen";
  Advance(1.6);
  KeepPicture("catch_puzzle_boom");
  ASSERT_TRUE(IsResultShown());
  Advance(0.5);
  // The mine ended the game, so the kraken must not have asked for a move of its own.
  EXPECT_FALSE(server.Last<msg::CSMoveQuillcap>());
  EXPECT_THAT(Texts(), testing::Contains("63%"));
  // Clears the messages so far. The request to enter that is checked below can then only come from
  // the reset.
  server.Forget();
  Tap("resetBtn");
  Advance(2);
  EXPECT_TRUE(server.Last<msg::CSEnterCatchAction>());
  EXPECT_TRUE(FindShown("startBtn"));
  Tap("CatchActionMainPage/closeBtn");
  EXPECT_FALSE(PageManager::Instance().IsOpen("CatchActionMainPage"));
}

TEST_F(CatchPuzzle, PlaysAgainstTheServerToItsEnd) {
  OpenHunt();
  ASSERT_NO_FATAL_FAILURE(StartHunt());
  // Mines far from the kraken: it gets away, or shuts itself in.
  for (int col = 1; col <= 9 && !Game().IsOver(); ++col) {
    // Cells that are taken already are passed over, since a tap on them would not lay a mine.
    if (const CatchGrid* cell = Game().Map().GetGrid(9, col); cell->type == CatchActionUnitType::NONE) {
      Tap(fmt::format("9_{}", col));
      // The wait also ends when the game is over, because the turn may not come back after the
      // last move.
      EXPECT_TRUE(Until([] { return Game().IsCanSetNavy() || Game().IsOver(); }));
    }
  }
  EXPECT_TRUE(Game().IsOver());
  EXPECT_TRUE(IsResultShown());
}

TEST_F(CatchPuzzle, ARefusedMoveGivesTheTurnBack) {
  GivenNearlyCaught(2);
  // The return type has to be written out: the body only throws, and the lambda would otherwise be
  // deduced to return void.
  server.Answer([](const msg::CSMoveQuillcap&) -> msg::SCMoveQuillcap { throw Refusal{"no"}; });
  OpenHunt();
  Tap("startBtn");
  // The kraken has the first turn here, so StartHunt is not used. The request is awaited before
  // the turn, which shows that the turn came back after a move had been asked for.
  EXPECT_TRUE(Until([this] { return server.Last<msg::CSMoveQuillcap>() != nullptr; }));
  EXPECT_TRUE(Until([] { return Game().IsCanSetNavy(); }));
}

TEST_F(CatchPuzzle, AStepBackIsPaidForAndChangesOnlyItsCells) {
  OpenHunt();
  ASSERT_NO_FATAL_FAILURE(StartHunt());
  const auto mines = [] {
    int count = 0;
    for (int row = 1; row <= 9; ++row)
      for (int col = 1; col <= 9; ++col) count += Game().Map().GetGrid(row, col)->type == CatchActionUnitType::NAVY;
    return count;
  };
  const int before = mines();
  // The starting board may have something on (9, 9), in which case the other corner of the row is
  // used.
  Tap(Game().Map().GetGrid(9, 9)->IsCanUse() ? "9_9" : "9_1");
  ASSERT_TRUE(Until([] { return Game().IsCanSetNavy(); }));
  EXPECT_EQ(mines(), before + 1);
  Tap("backBtn");
  Tap("BtnOK");
  Advance(1.5);
  EXPECT_EQ(mines(), before);
  EXPECT_EQ(Game().backAgainTimes, 1);
  EXPECT_TRUE(Game().IsCanSetNavy());
  // Sets the counter straight to 3 instead of playing three steps back; the next try must then be
  // turned down with a tip.
  Game().backAgainTimes = 3;
  Tap("backBtn");
  EXPECT_THAT(Tips(), testing::Contains(T("backAgainMax")));
}

TEST_F(CatchPuzzle, ChestsFillWithCatchesAndLaterHuntsCostMines) {
  server.Answer([](const msg::CSEnterCatchAction&) {
    // The second number of a reward item is its state. Of the three chests only id 2 has state 1,
    // and that is the one the reward button must ask for.
    return msg::SCEnterCatchAction{.isNewOpen = 1,
                                   .useTimes = 2,
                                   .totalSuccessNum = 7,
                                   .rewardItems = {msg::CatchActionRewardItem{1, 2}, msg::CatchActionRewardItem{2, 1},
                                                   msg::CatchActionRewardItem{3, 0}}};
  });
  OpenHunt();
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"7/6", "97", "x 1"}));
  Tap("rewardBtn");
  ASSERT_TRUE(server.Last<msg::CSGetCatchReward>());
  EXPECT_EQ(server.Last<msg::CSGetCatchReward>()->id, 2);
  PageManager::Instance().ClosePage("GetPage");
  Advance(1);

  // With none of item 511236 in the bag, the start button must not send a request.
  GivenCount(511236, 0);
  Tap("startBtn");
  EXPECT_FALSE(server.Last<msg::CSStartCatchAction>());
}
}
