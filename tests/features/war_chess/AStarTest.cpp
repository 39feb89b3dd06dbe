// The ways over the board: the server counts on exactly these.
#include "features/war_chess/board/AStarFindPath.h"

#include <gtest/gtest.h>

namespace {
// Rows from the top: '#' is blocked, a digit is what entering costs beyond the step.
struct Board {
  // The width comes from the first row, so the rows must be equally long. A row's number is z and
  // the place within it is x.
  explicit Board(std::vector<std::string> rows) : map(static_cast<int>(rows[0].size()), static_cast<int>(rows.size())) {
    for (int z = 0; z < map.maxRow; ++z) {
      for (int x = 0; x < map.maxCol; ++x) {
        const char cell = rows[z][x];
        map.GetNode(x, z)->isObstacle = cell == '#';
        map.GetNode(x, z)->costGExtra = cell >= '0' && cell <= '9' ? cell - '0' : 0;
      }
    }
  }
  // A cell is written as x and then z, which is unambiguous only while both have one digit.
  static std::string Told(const AStarNodes& nodes) {
    std::string told;
    for (const AStarNode* node : nodes) told += fmt::format("{}{} ", node->indexX, node->indexZ);
    return told;
  }
  std::string Way(int x, int z, int toX, int toZ) {
    return Told(search.GetPathNodeList(*map.GetNode(x, z), *map.GetNode(toX, toZ)));
  }
  std::string Reach(int x, int z, int steps, bool ignoresMarsh = false) {
    return Told(search.GetReachNodeList(*map.GetNode(x, z), steps, ignoresMarsh));
  }

  AStarMAP map;
  // This must stay below the map, as members are built in the order they are declared and the
  // search is built from the map.
  AStarFindPath search{map};
};

TEST(AStarTest, FindsTheWayThatTheServerExpects) {
  Board open({"....", "....", "...."});
  // The way leaves out the cell it starts from and includes the one it ends on.
  EXPECT_EQ(open.Way(0, 0, 1, 0), "10 ");
  EXPECT_EQ(open.Way(0, 0, 2, 2), "01 02 12 22 ");  // of equal ways the one whose cells were opened first
  EXPECT_EQ(open.Way(1, 1, 1, 1), "");

  Board walled({".#..", ".#.#", "...."});
  EXPECT_EQ(walled.Way(0, 0, 2, 0), "01 02 12 22 21 20 ");
  EXPECT_EQ(walled.Way(0, 0, 1, 0), "");  // blocked
  EXPECT_EQ(Board({".#.", ".#."}).Way(0, 0, 2, 0), "");
}

TEST(AStarTest, AMarshCostsWhoeverCrossesItButNotWhoStopsInIt) {
  Board marsh({".1.", "###"});
  // Entering the marsh costs 1 + 1 = 2, and the cell behind it one more, 3. Ignoring the marsh
  // brings that down to 2.
  EXPECT_EQ(marsh.Reach(0, 0, 2), "10 ");
  EXPECT_EQ(marsh.Reach(0, 0, 3), "10 20 ");
  EXPECT_EQ(marsh.Reach(0, 0, 2, true), "10 20 ");
  EXPECT_EQ(marsh.Reach(0, 0, 0), "");
}

TEST(AStarTest, ABoardEndsAtItsEdges) {
  Board small({"..", ".."});
  EXPECT_FALSE(small.map.GetNode(0, 2));
  EXPECT_FALSE(small.map.GetNode(-1, 0));
  // Four cells have the indexes 0 to 3. Looking up a cell outside gives null, whereas changing one
  // throws.
  EXPECT_FALSE(small.map.GetNode(4));
  EXPECT_THROW(small.map.SetNodeWalkState(4, true), OutOfRange);
  // One step around the middle means the four sides, without the corners or the middle itself.
  EXPECT_EQ(Board::Told(Board({"...", "...", "..."}).map.GetAroundNodes({1, 1}, 1)), "01 10 12 21 ");
  EXPECT_EQ(Board({"."}).Reach(0, 0, 5), "");
}
}
