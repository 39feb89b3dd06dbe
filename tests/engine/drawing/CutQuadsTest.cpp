/*
 * Checks that a textured square is cut along a four-sided figure by adding up the area of the
 * pieces and comparing their picture coordinates with their positions.
 */
#include "engine/drawing/CutQuads.h"

#include <gtest/gtest.h>

TEST(CutQuads, KeepsWhatLiesInsideWithItsPartOfThePicture) {
  Quads square;
  square.Add({0, 0}, {10, 10}, {255, 255, 255});
  const std::pair<std::array<Vec2, 4>, float> cases[] = {
      {{{{5, -2}, {12, 5}, {5, 12}, {-2, 5}}}, 82},  // cuts all four corners off
      {{{{-2, 5}, {5, 12}, {12, 5}, {5, -2}}}, 82},
      {{{{0, 0}, {20, 20}, {0, 40}, {-20, 20}}}, 50},
      {{{{20, 0}, {30, 10}, {20, 20}, {11, 10}}}, 0},
  };
  for (const auto& [figure, expected] : cases) {
    float area = 0;
    for (const Quad& quad : CutQuads(square, figure)) {
      const Vec2 a = quad.corners[2].position - quad.corners[0].position;
      const Vec2 b = quad.corners[3].position - quad.corners[1].position;
      // Half the cross product of the diagonals is the area, and it also holds for a triangle
      // stored as a quad with a repeated corner.
      area += std::abs(a.x * b.y - a.y * b.x) / 2;
      // The picture spans the square of 10 units, so uv times 10 must equal the position, also at
      // corners that the cut created.
      for (const Vertex& corner : quad.corners) EXPECT_LT(Length(corner.uv * 10 - corner.position), 0.001f);
    }
    EXPECT_NEAR(area, expected, 0.01f);
  }
}
