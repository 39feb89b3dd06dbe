/*
 * Checks that a wall between camera and player is given a see-through material, and gets its own
 * back when it is moved aside or the tool is destroyed. The fade is recognised by the material
 * pointer differing from the original, so the restored one must be the same object.
 */
#include "engine/looks/MeshRenderer.h"
#include "engine/space/Collider.h"
#include "framework/input/CameraTool.h"
#include "kit/Play.h"

namespace {
struct CameraToolTest : Play {
  Node& player = MakeNode("player");
  Node& wall = MakeNode("wall");
  MeshRenderer& look = wall.Add<MeshRenderer>();
  CameraTool& tool = MakeNode("tool").Add<CameraTool>();
  std::shared_ptr<Material> brick = std::make_shared<Material>();

  void SetUp() override {
    player.SetPosition({0, 0, 20});
    wall.SetPosition({0, 0, 10});
    wall.SetLayer(layers::Occluders);
    wall.Add<BoxCollider>();
    // With two colliders one wall can be hit twice; it must still get its original material back.
    wall.Add<BoxCollider>();
    look.SetMaterial(brick);
    tool.SetMainPlayer(&player);
    Frames(2);
  }
  bool IsFaded() { return look.Material() != brick; }
};
}

TEST_F(CameraToolTest, WallsBeforeThePlayerAreSeenThrough) {
  EXPECT_TRUE(IsFaded());
  EXPECT_NEAR(look.Material()->Color(PropertyId("_Color")).a, 0.3f, 1e-3f);
  wall.SetPosition({5, 0, 10});
  Frames(1);
  EXPECT_FALSE(IsFaded());
  wall.SetPosition({0, 0, -10});  // as far behind the camera
  Frames(1);
  EXPECT_TRUE(IsFaded());
  Destroy(&tool);
  Frames(1);
  EXPECT_FALSE(IsFaded());
}

TEST_F(CameraToolTest, OneCameraIsTheMainOne) {
  tool.SwitchBattleCamera();
  ASSERT_TRUE(MainCamera());
  EXPECT_TRUE(MainCamera()->node.Path().contains("BattleRig"));
  tool.SwitchSceneCamera();
  EXPECT_EQ(MainCamera()->node.Name(), "SceneCamera");
  Frames(1);
  EXPECT_TRUE(IsFaded());
}
