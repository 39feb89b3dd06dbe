/*
 * Checks the corners, triangles and texture points that arcs and rings are built from, by counting
 * them and sampling a few.
 */
#include "framework/tools/CustomMeshBuilder.h"
#include "kit/Play.h"

namespace {
struct Meshes : Play {};
}

TEST_F(Meshes, OfAnArcRiseAndLieAcrossTheGround) {
  const CustomMeshArgs args({0, 0, 0}, {10, 0, 0}, 1, 2, 0.5f, 16);
  EXPECT_EQ(args.posArray.back(), Vec3(10, 0, 0));
  const auto highest = std::ranges::max_element(args.posArray, {}, &Vec3::y);
  // Sixteen evenly spaced points have none in the exact middle, so the highest lies just under 1.
  EXPECT_LE(highest->y, 1);
  EXPECT_GT(highest->y, 0.95f);

  auto& arc = CustomMeshBuilder::CreateArcMesh("Arrow", nullptr, args);
  // Replaces the 16 points by 3. Each gives a corner on either side, 6 in all, and the 2 spans
  // take 2 triangles of 3 indices, 12 in all.
  CustomMeshBuilder::UpdateMesh(arc, CustomMeshArgs({0, 0, 0}, {4, 0, 0}, 1, 0, 0.5f, 3));
  const Mesh& mesh = *arc.Mesh();
  ASSERT_EQ(mesh.Corners().size(), 6u);
  EXPECT_EQ(mesh.Corners()[2], Vec3(2, 0, -0.5f));
  EXPECT_EQ(mesh.Corners()[3], Vec3(2, 0, 0.5f));
  EXPECT_EQ(mesh.Triangles().size(), 12u);
  EXPECT_EQ(mesh.TexturePoints()[4], Vec2(4, 1));
  EXPECT_THROW(CustomMeshArgs({}, {}, 1, 1, 0, 1), BadArgument);
}

TEST_F(Meshes, OfARingRunBackToTheXAxis) {
  const auto ring = CustomMeshBuilder::CreateAnnulusMesh(2, 1, 90, 4);
  // Four segments have five edges of two corners; their 8 triangles take 24 indices.
  ASSERT_EQ(ring->Corners().size(), 10u);
  EXPECT_EQ(ring->Triangles().size(), 24u);
  EXPECT_NEAR(ring->Corners()[0].z, 2, 1e-5);
  EXPECT_NEAR(ring->Corners()[9].x, 1, 1e-5);
  EXPECT_EQ(CustomMeshBuilder::CreateAnnulusMeshObj("none", nullptr, 2, 1, 0, 90), nullptr);
}
