/*
 * Checks two calculations behind automatic walking, with no scene loaded. AutoPathData turns the
 * rows of areas and transfer points into a cache of routes between nav groups, and the tests read
 * the transfer points on a route through Points. AutoPathHelper::AdjustPosition picks the spot at
 * which to stand by a target.
 */
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "scene/auto_path/AutoPathData.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "tables/TableSceneArea.h"
#include "tables/TableSceneTransformPoint.h"

namespace {
// Scene n has the one area n, in the nav group of that number; scene 7 is in none.
struct RoutesTest : Play {
  void SetUp() override {
    GivenRows(tableSceneAreaDao, {{.id = 1, .sceneId = 1, .navGroupId = 1},
                                  {.id = 2, .sceneId = 2, .navGroupId = 2},
                                  {.id = 3, .sceneId = 3, .navGroupId = 3},
                                  {.id = 4, .sceneId = 4, .navGroupId = 4},
                                  {.id = 5, .sceneId = 5, .navGroupId = 5},
                                  {.id = 7, .sceneId = 7}});
    // The order of the rows matters: 12 stands before 11, so a choice by table order differs from
    // one by smallest id.
    GivenRows(tableSceneTransformPointDao, {{.id = 34, .sceneId = 3, .targetSceneId = 4},
                                            {.id = 12, .sceneId = 1, .targetSceneId = 2},
                                            {.id = 11, .sceneId = 1, .targetSceneId = 2},
                                            {.id = 13, .sceneId = 1, .targetSceneId = 3},
                                            {.id = 24, .sceneId = 2, .targetSceneId = 4},
                                            {.id = 17, .sceneId = 1, .targetSceneId = 7},
                                            {.id = 19, .sceneId = 1, .targetSceneId = 9}});
    routes.RebuildCache();
  }

  // An empty optional means that there is no route, an empty vector that the route needs no
  // transfer.
  std::optional<std::vector<int>> Points(int from, int to) const {
    const FindPathResult route = routes.FindPathForSceneArea(from, to);
    if (!route.success) return {};
    std::vector<int> points;
    // The first and the last stop are the start and the destination, so a successful path must
    // have at least two. The cast throws if anything between them is not a transfer point.
    for (const auto& stop : std::span(route.Path).subspan(1, route.Path.size() - 2)) {
      points.push_back(dynamic_cast<AutoPathTarget_TransferPoint&>(*stop).transferId);
    }
    return points;
  }

  AutoPathData routes;
};
}

TEST_F(RoutesTest, TakeTheFewestTransfersAndTheTablesFirstOfEquals) {
  using Ids = std::vector<int>;
  EXPECT_EQ(Points(5, 5), Ids()) << "within a group that no transfer point touches";
  EXPECT_EQ(Points(1, 2), Ids({12}));
  EXPECT_EQ(Points(1, 4), Ids({13, 34})) << "group 3 was named first";
  // In turn: points lead one way only, no point reaches group 5, scene 7 has no nav group, and
  // scene 9 has no area.
  for (const auto [from, to] : {std::pair{4, 1}, {1, 5}, {1, 7}, {1, 9}}) EXPECT_FALSE(Points(from, to)) << to;
  routes.Reset();
  EXPECT_FALSE(Points(1, 2));
}

TEST(StandTest, IsInFrontOfAFarTargetAndOnOnesOwnSideOfANearOne) {
  using AutoPathHelper::AdjustPosition;
  // From two units away the player just steps up to 1.5 on their own side, and the random spread
  // asked for by the last argument does not apply. The target's height of 5 is left out.
  EXPECT_EQ(AdjustPosition({2, 0, 0}, {0, 5, 0}, Vec3::forward, 1.5f, true).position, Vec3(1.5f, 0, 0));
  // The facing has length 3, yet the stand is 1.5 away and not 4.5, so its length must not count.
  EXPECT_EQ(AdjustPosition({10, 0, 0}, {0, 5, 0}, Vec3::forward * 3, 1.5f, false).position, Vec3(0, 0, 1.5f));
  // The spread is random, up to 60 degrees to either side of the facing, hence the repeated draws.
  for (int draw = 0; draw < 20; ++draw) {
    const auto [position, direction] = AdjustPosition({10, 0, 0}, {}, Vec3::forward, 1.5f, true);
    EXPECT_LE(Angle(position, Vec3::forward), 60.01f);
    // The target is the origin, so this is the whole way back to it, not a vector of length one.
    EXPECT_EQ(direction, -position);
  }
}
