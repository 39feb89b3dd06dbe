/*
 * Checks that a line cast over the walkable mesh also stops at air walls, which doors put up
 * through an event. Whichever obstacle comes first along the line decides the hit.
 */
#include "framework/events/EventManager.h"
#include "scene/auto_path/OnFoot.h"
#include "scene/Events.h"
#include "scene/navigation/RectShape.h"
#include "tables/TableSceneClient.h"

namespace {
struct AirWallTest : OnFoot {
  static void GivenDoor(float x) {
    // The wall is 1 thick and reaches from z 0 to z 8, so a line at z 9 passes it.
    const auto door = std::make_shared<RectShape>(fmt::format("door {}", x), Vec3{x, 0, 0}, Vec3{x, 0, 8},
                                                  Vec3{x + 1, 0, 8}, Vec3{x + 1, 0, 0});
    EventManager::TriggerEvent(CommonEvent::On_AirWallChange, door, true);
  }
  const TableSceneClient row{.id = 1};
};
}

TEST_F(AirWallTest, ACastEndsALittleBeforeTheFirstWallThatItReaches) {
  // The scene is set up before any door is announced, as a door is known only through its event.
  scene->Init(row, {});
  GivenScene(1, {"..#."}, {});
  PathUtil& ground = PathUtil::Instance();
  NavHit hit;
  GivenDoor(25);
  EXPECT_TRUE(ground.LineCast({1000, 0, 5000}, {35000, 0, 5000}, hit));
  EXPECT_EQ(hit.hitPoint, TInt3(20000, 0, 5000)) << "the mesh ends first";

  GivenDoor(8);
  GivenDoor(12);
  EXPECT_TRUE(ground.LineCast({1000, 0, 5000}, {15000, 0, 5000}, hit));
  // The cast ends 200 thousandths before the nearer door at 8000. The tangent runs along that
  // door's side, and node is empty because no mesh edge was hit.
  EXPECT_EQ(hit.hitPoint, TInt3(7800, 0, 5000));
  EXPECT_EQ(hit.tangentEnd, TInt3(8000, 0, 8000));
  EXPECT_FALSE(hit.node);
  EXPECT_FALSE(ground.LineCast({1000, 0, 9000}, {15000, 0, 9000}));
  scene->Lasting().End();
}
