/*
 * Checks the board of the catch puzzle by itself, without a page or a server. The tests set the
 * types of cells directly and then ask the board for values, neighbours and the next step of the
 * runaway. Rows and columns run from 1 to 9, and the rows are shifted against each other, so a
 * cell has up to six neighbours.
 */
#include <gmock/gmock.h>

#include "base/Random.h"
#include "features/mini_games/catch_puzzle/CatchMapManager.h"
#include "kit/Play.h"

namespace {
using enum CatchActionUnitType;
using Place = std::pair<int, int>;

struct CatchBoard : Play {
  CatchBoard() { board.InitMap(); }
  void Mine(std::initializer_list<Place> places) {
    for (const auto& [row, col] : places) board.GetGrid(row, col)->type = NAVY;
  }
  static std::vector<Place> PlacesOf(const std::vector<CatchGrid*>& grids) {
    std::vector<Place> places;
    for (const CatchGrid* grid : grids) places.emplace_back(grid->row, grid->col);
    return places;
  }
  CatchGrid& Cell(int row, int col) { return *board.GetGrid(row, col); }
  CatchMapManager board;
};

TEST_F(CatchBoard, KnowsTheWayToTheWaterFromEachCell) {
  // On an empty board the value is the number of steps to the nearest edge: 4 in the middle at (5,
  // 5), 1 at (2, 7), 0 on the border.
  for (int row = 1; row <= 9; ++row)
    for (int col = 1; col <= 9; ++col)
      EXPECT_EQ(Cell(row, col).value, std::min({row - 1, 9 - row, col - 1, 9 - col})) << row << "," << col;
  using testing::ElementsAre;
  // The order counts as well: right, left, the two above, the two below. From an even row the
  // cells above and below have the same column and the next one; from an odd row, the previous
  // column and the same one.
  EXPECT_THAT(PlacesOf(Cell(2, 5).GetAroundGrids()),
              ElementsAre(Place(2, 6), Place(2, 4), Place(1, 5), Place(1, 6), Place(3, 5), Place(3, 6)));
  EXPECT_THAT(PlacesOf(Cell(3, 5).GetAroundGrids()),
              ElementsAre(Place(3, 6), Place(3, 4), Place(2, 4), Place(2, 5), Place(4, 4), Place(4, 5)));
  EXPECT_EQ(board.GetGrid(0, 5), nullptr);
  EXPECT_EQ(board.GetGrid(5, 10), nullptr);
  EXPECT_NEAR(Cell(2, 1).GetGridPos().x, -291.8, 0.01);
  EXPECT_NEAR(Cell(2, 1).GetGridPos().y, 198.5, 0.01);
}

TEST_F(CatchBoard, TheRunawayGoesWhereThereIsRoomOnceItIsShutIn) {
  // A ring around (5, 5) and its neighbours, and one mine inside.
  Mine({{3, 4}, {3, 5}, {3, 6}, {4, 3}, {4, 6}, {5, 3}, {5, 7}, {6, 3}, {6, 6}, {7, 4}, {7, 5}, {7, 6}, {5, 6}});
  board.CalculateGridValue();
  EXPECT_FALSE(board.IsHaveExit(Cell(5, 5), Cell(5, 5)));
  // (5, 4) touches the free cells (5, 5), (4, 4) and (6, 4). (4, 4) and (6, 4) have three free
  // neighbours too, but they come later in the order of neighbours.
  EXPECT_EQ(board.GetNextGrid(Cell(5, 5)), &Cell(5, 4)) << "which has three free neighbours";
  // Together with the mine on (5, 6) these close the last of the six neighbours, so there is no
  // step left.
  Mine({{5, 4}, {4, 4}, {4, 5}, {6, 4}, {6, 5}});
  EXPECT_EQ(board.GetNextGrid(Cell(5, 5)), nullptr);
}

// A turn without an answer would stop the game.
TEST_F(CatchBoard, TheRunawayAlwaysGoesSomewhereWhileACellIsFree) {
  for (int game = 0; game < 300; ++game) {
    board.InitMap();
    // Up to 59 mines, fewer when two fall on the same cell. The upper bound of Random::Int has to
    // be exclusive, since there is no cell in row or column 10.
    for (int mine = game % 60; mine > 0; --mine) Cell(Random::Int(1, 10), Random::Int(1, 10)).type = NAVY;
    CatchGrid& from = Cell(Random::Int(2, 9), Random::Int(2, 9));
    // This overwrites a mine that may have fallen on the chosen cell.
    from.type = AI;
    const CatchGrid* to = board.GetNextGrid(from);
    ASSERT_EQ(to != nullptr, !from.GetAroundFreeGrids().empty());
    if (to) EXPECT_TRUE(to->IsCanUse());
    const CatchGrid* other = board.GetBestGrid(from);
    if (other) EXPECT_TRUE(other->IsCanUse());
  }
}

TEST_F(CatchBoard, TheRunawayEscapesFromAnEmptyBoard) {
  CatchGrid* at = &Cell(5, 5);
  // The middle is exactly four steps from the border, so a single step that brings it no nearer
  // fails the test.
  for (int moves = 0; moves < 4 && !at->IsBorderGrid(); ++moves) at = board.GetNextGrid(*at);
  EXPECT_TRUE(at->IsBorderGrid());
}
}
