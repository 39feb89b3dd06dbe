/*
 * Checks that a quad reads as two triangles over its corners 0, 1, 2 and 2, 3, 0.
 */
#include "engine/drawing/Quads.h"

#include <gtest/gtest.h>

TEST(Quads, ReadAsTrianglesThatShareTheirCorners) {
  Quads quads;
  quads.Add({0, 0}, {10, 20}, {255, 255, 255});
  quads.Add({10, 0}, {20, 20}, {255, 255, 255});
  ASSERT_EQ(quads.TriangleVertices(), 12u);

  std::vector<Vec2> second;
  for (size_t i = 6; i < 12; ++i) second.push_back(quads.TriangleVertex(i).position);
  EXPECT_EQ(second, (std::vector<Vec2>{{10, 20}, {20, 20}, {20, 0}, {20, 0}, {10, 0}, {10, 20}}));

  // Vertex 3 is corner 2 itself, not a copy.
  quads.TriangleVertex(3).position.x = 99;
  EXPECT_EQ(quads[0].corners[2].position.x, 99);
}
