/*
 * Checks the shared PathUtil, which answers for the mesh loaded last, and the crossing of a
 * segment with a rectangle. Meshes reach it as the bytes of a text asset, just as drawn by
 * DrawnMesh. Since the instance is shared, the test without a mesh relies on starting with none
 * loaded.
 */
#include "scene/navigation/PathUtil.h"

#include "engine/bundles/TextAsset.h"
#include "engine/space/Collider.h"
#include "kit/Play.h"
#include "scene/navigation/DrawnMesh.h"
#include "scene/navigation/RectShape.h"

namespace {
struct PathUtilTest : Play {
  PathUtil& ground = PathUtil::Instance();

  // The asset is gone when this returns, so what was loaded must not point into it.
  bool Load(std::string bytes, int floating = 0) {
    TextAsset asset;
    asset.bytes = std::move(bytes);
    return ground.LoadFromTextAsset(asset, floating);
  }
};
}

TEST_F(PathUtilTest, APathLeavesOutWhereItBegins) {
  ASSERT_TRUE(Load(DrawnMesh({".."})));
  std::vector<TInt3> path;
  EXPECT_TRUE(ground.FindPath({100, 0, 900}, {200, 0, 900}, path));
  // The start, which NavGraph puts first in its paths, is missing here, so a walker can head for
  // the first point at once.
  EXPECT_EQ(path, std::vector{TInt3(200, 0, 900)});
  EXPECT_EQ(ground.Md5(), "digest");
}

TEST_F(PathUtilTest, AHintOutlivesItsMesh) {
  Load(DrawnMesh({".."}));
  // The hint belongs to a mesh that the next load replaces. It must not be taken for a node of the
  // new one, where this square is a hole.
  const NavNode* hint = ground.GetWalkableArea({100, 0, 900});
  Load(DrawnMesh({"#."}));
  EXPECT_FALSE(ground.InWalkableArea({100, 0, 900}, hint));
  EXPECT_EQ(ground.Move({100, 0, 900}, {10, 0, 0}, hint), TInt3::zero);
}

TEST_F(PathUtilTest, NobodyMovesWithoutAMesh) {
  const NavNode* hint = nullptr;
  EXPECT_EQ(ground.Move({}, TInt3::right, hint), TInt3::zero);
  ExpectError("[PathFinding] not init");
  EXPECT_FALSE(ground.InWalkableArea({}));

  Load(DrawnMesh({"."}));
  ExpectError("cut short");
  ExpectError("TextAsset load navmesh error: torn");
  EXPECT_FALSE(Load("torn\n"));
  // The origin is a corner of the mesh loaded before, so this shows that a failed load drops the
  // old mesh too.
  EXPECT_FALSE(ground.InWalkableArea({}));
  ExpectError("not exist");
  EXPECT_FALSE(ground.LoadFromFile("no such mesh"));
}

TEST_F(PathUtilTest, WhatFloatsIsStoodOnWhereTheSceneHasAny) {
  const auto slab = [](float top, layers::Layer layer) -> Node& {
    Node& node = MakeNode("slab");
    node.SetLayer(layer);
    // The box is 1 high and centred on its node, so its top lies half a unit above the position.
    node.SetPosition({0, top - 0.5f, 0});
    node.Add<BoxCollider>().SetSize(Vec3::one);
    return node;
  };
  Node *land = &slab(2, layers::Ground), *raft = &slab(1, layers::FloatingGround);
  EXPECT_NEAR(*ground.GetHeight({}), 2, 1e-4);
  EXPECT_FALSE(ground.CheckFlotage({}));
  Load(DrawnMesh({"."}), 1);
  // The raft now counts, although the land above it is higher; before the load with a 1, the
  // height was the land's 2.
  EXPECT_NEAR(*ground.GetHeight({}), 1, 1e-4);
  EXPECT_FALSE(ground.CheckFlotage({0, 25, 0})) << "too far below";
  EXPECT_FALSE(ground.GetHeight({5, 0, 0}));
  for (Node* node : {land, raft}) DestroyNow(node);
}

TEST(RectShapeTest, TellsTheCrossingThatComesFirst) {
  const RectShape door("door", {0, 0, 0}, {0, 0, 4}, {1, 0, 4}, {1, 0, 0});
  EXPECT_EQ(door.IntersectSegment({-3, 0, 2}, {5, 0, 2})->hitPoint, Vec3(0, 0, 2));
  // From the right, x = 1 is crossed first. That side runs from the third corner to the fourth, so
  // its index is 2 when counted from 0.
  EXPECT_EQ(door.IntersectSegment({5, 0, 2}, {-3, 0, 2})->hitIndex, 2);
  EXPECT_FALSE(door.IntersectSegment({-3, 0, 2}, {-1, 0, 2}));
}
