/*
 * Checks that CameraCullTool swaps the material of walls between the camera and the player for a
 * faded one, and gives the original back once a wall no longer stands there or no player is set.
 */
#include "engine/looks/MeshRenderer.h"
#include "engine/space/Collider.h"
#include "kit/Play.h"
#include "render/cameras/CameraCullTool.h"

namespace {
struct CameraCull : Play {
  static MeshRenderer& Wall(const char* name, float z) {
    Node& wall = MakeNode(name);
    wall.SetLayer(layers::Occluders);
    wall.SetPosition({0, 0, z});
    wall.Add<BoxCollider>();
    auto& renderer = wall.Add<MeshRenderer>();
    renderer.SetSharedMaterial(std::make_shared<Material>());
    return renderer;
  }
};

TEST_F(CameraCull, WhatStandsBeforeThePlayerIsSeenThroughWhileItDoes) {
  auto& near = Wall("near", 3);
  auto& far = Wall("far", 6);
  const auto own = near.SharedMaterial(), other = far.SharedMaterial();
  Node& player = MakeNode("player");
  player.SetPosition({0, 0, 10});
  auto& tool = MakeNode("camera").Add<CameraCullTool>();
  tool.SetMainPlayer(&player);
  Frames(1);
  for (int i = 0; i < 2; ++i) tool.OnBeforeCull();  // faded once, however long it stands there
  // Materials are compared by pointer, so a swap shows whatever the colours are.
  EXPECT_TRUE(near.SharedMaterial() != own && far.SharedMaterial() != other);
  EXPECT_FLOAT_EQ(near.SharedMaterial()->Color("_Color").a, 0.3f);
  // At 4.5 the player stands between the walls at 3 and 6, so the far one no longer hides him.
  player.SetPosition({0, 0, 4.5f});
  tool.OnBeforeCull();
  EXPECT_TRUE(near.SharedMaterial() != own && far.SharedMaterial() == other);
  tool.SetMainPlayer(nullptr);
  tool.OnBeforeCull();
  EXPECT_EQ(near.SharedMaterial(), own);
}
}
