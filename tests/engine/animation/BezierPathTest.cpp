/*
 * Checks that a path spaces its samples by distance travelled, moves with its node and copes with
 * too few or coinciding keys.
 */
#include "engine/animation/BezierPath.h"

#include "kit/Play.h"

struct BezierPathTest : Play {
  BezierPath& path = MakeNode("path").Add<BezierPath>();
};

TEST_F(BezierPathTest, LeadsEvenlyThroughItsKeyPoints) {
  // With handles of 0.1 and 5 on one stretch, samples taken evenly along the curve's parameter
  // would bunch up.
  path.SetKeys({{{0, 0, 0}, {}, {0, 0, 0.1f}}, {{0, 0, 10}, {0, 0, -5}, {0, 0, 5}}, {{10, 0, 10}, {0, 0, 5}, {}}});
  const auto samples = path.Samples(41);
  EXPECT_EQ(samples.front(), path.KeyPoint(0));
  EXPECT_LE(Distance(samples.back(), path.KeyPoint(2)), 1e-4f);
  const float step = path.Length() / 40;
  for (size_t i = 1; i < samples.size(); ++i)
    EXPECT_NEAR(Distance(samples[i - 1], samples[i]), step, step * 0.03f) << i;
  path.node.SetPosition({0, 100, 0});
  EXPECT_EQ(path.At(0), Vec3(0, 100, 0));
}

TEST_F(BezierPathTest, WithHardlyAnyKeysStandsStill) {
  path.node.SetPosition({1, 2, 3});
  EXPECT_EQ(path.At(0.5f), Vec3(1, 2, 3));
  path.SetKeys({{{0, 1, 0}, {}, {}}});
  EXPECT_EQ(path.At(0.5f), Vec3(1, 3, 3));
  // Both keys coincide, so the path has length 0 and there is nothing to divide by.
  path.SetKeys({{}, {}});
  EXPECT_EQ(path.At(0.5f), Vec3(1, 2, 3));
  EXPECT_THROW(path.KeyPoint(2), OutOfRange);
}
