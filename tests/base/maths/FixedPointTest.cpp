/*
 * Pins the integer geometry to exact results, from rounding and roots up to vectors, fractions,
 * polygons and rectangles. Lengths and directions are counted in thousandths, so a unit vector has
 * the length 1000. The expected numbers include the treatment of ties, zero divisors and points on
 * a border, and changing any of these changes results.
 */
#include <gtest/gtest.h>

#include "base/maths/IntMath.h"
#include "base/maths/Polygon.h"
#include "base/maths/TRect.h"

TEST(FixedPointTest, RoundsAsTheServerDoes) {
  // Fix multiplies by 1000 and rounds halves to the even step: 0.0005 is 0.5 steps and gives 0,
  // 0.0015 is 1.5 and gives 2.
  for (const auto [units, steps] : {std::pair{0.0005f, 0},
                                    {0.0015f, 2},
                                    {-0.0025f, -2},
                                    {0.0035f, 4},
                                    {NAN, 0},
                                    {INFINITY, std::numeric_limits<int>::max()}}) {
    EXPECT_EQ(IntMath::Fix(units), steps) << units;
  }
  // Divide rounds halves away from zero instead, so 5 / 2 is 3 and -5 / 2 is -3. Dividing by zero
  // answers 0.
  for (const auto [a, b, quotient] :
       {std::array{5, 2, 3}, {-5, 2, -3}, {5, -2, -3}, {-5, -2, 3}, {7, 0, 0}, {7, -1, -7}, {4, 3, 1}}) {
    EXPECT_EQ(IntMath::Divide(a, b), quotient) << a << " / " << b;
  }
  // DivBy2 rounds down, -3 to -2, unlike the division by a float below, which takes 0.5 to 0 and
  // 1.5 to 2.
  EXPECT_EQ(TInt3(-3, 3, 1).DivBy2(), TInt3(-2, 1, 0));
  EXPECT_EQ(TInt3(1, 3, 5) / 2.f, TInt3(0, 2, 2));
}

TEST(FixedPointTest, RootsAreExactBeyondWhatADoubleHolds) {
  EXPECT_EQ(IntMath::Sqrt(-4), 0);
  // The square of 94906267 already exceeds 2 to the 53rd, where a double stops holding each
  // integer. For the largest root, root * root + 2 * root is exactly the largest 64-bit number, so
  // nothing overflows.
  for (const uint64_t root : {1ull, 4ull, 65536ull, 94906267ull, 3037000499ull, 4294967295ull}) {
    EXPECT_EQ(IntMath::Sqrt64(root * root - 1), root - 1);
    EXPECT_EQ(IntMath::Sqrt64(root * root), root);
    EXPECT_EQ(IntMath::Sqrt64(root * root + 2 * root), root);
  }
}

TEST(FixedPointTest, DirectionsKeepTheirLength) {
  EXPECT_EQ(TInt3(3, 0, 4).NormalizeTo(1000), TInt3(600, 0, 800));
  // The squares here add up to 2.5e15, far beyond 32 bits.
  EXPECT_EQ(TInt3(30'000'000, 0, 40'000'000).NormalizeTo(1000), TInt3(600, 0, 800));
  EXPECT_EQ(TInt2(1, 1).normalized(), TInt2(709, 709));
  EXPECT_EQ(TInt3().NormalizeTo(1000), TInt3::zero);
  EXPECT_EQ(TInt3::MoveTowards({}, {0, 0, 10}, 20), TInt3(0, 0, 10));
  EXPECT_EQ(TInt3::MoveTowards({}, {0, 0, 10}, 5), TInt3(0, 0, 5));
  EXPECT_EQ(TInt2::ClampMagnitude({300, 400}, 50), TInt2(30, 40));
  EXPECT_EQ(TInt2::Rotate({5, 7}, 1), TInt2(7, -5));
  EXPECT_EQ(TInt3::Cross(TInt3::up, TInt3::forward), TInt3::right);
  // The scale of 2000 thousandths doubles the point to (200, 10, 600). Facing right turns it to
  // (600, 10, -200), and the offset adds 1 to each.
  EXPECT_EQ(IntMath::Transform({100, 5, 300}, TInt3::right, {1, 1, 1}, {2000, 0, 0}), TInt3(601, 11, -199));
}

TEST(FixedPointTest, FractionsMindTheSignOfTheirDenominator) {
  EXPECT_TRUE(TFraction(1, -2).IsNegative());
  EXPECT_LT(TFraction(1, -2), TFraction::zero);
  EXPECT_TRUE(TFraction(-3, -2) > 1);
  // Equality goes by value: the difference is 1/6, which equals 2/12.
  EXPECT_EQ(TFraction(1, 2) - TFraction(1, 3), TFraction(2, 12));
  TFraction large(-(int64_t{3} << 40), -(int64_t{1} << 40));
  large.strip();
  EXPECT_EQ(large.integer(), 3);
}

TEST(FixedPointTest, APointOnALineCountsAsRightOfIt) {
  // The second segment starts on the line, which counts as its right side. Ending at z = -5 it
  // stays on the right, ending at z = 5 it crosses.
  EXPECT_FALSE(Polygon::Intersects({}, {10, 0, 0}, {5, 0, 0}, {5, 0, -5}));
  EXPECT_TRUE(Polygon::Intersects({}, {10, 0, 0}, {5, 0, 0}, {5, 0, 5}));
  // The crossing lies a quarter of the way along the first line, so the height is a quarter of
  // 800.
  EXPECT_EQ(Polygon::IntersectionPoint({}, {400'000, 800, 0}, {100'000, 0, -90'000}, {100'000, 0, 90'000}),
            TInt3(100'000, 200, 0));
  EXPECT_FALSE(Polygon::IntersectionPoint({}, {10, 0, 0}, {0, 0, 1}, {10, 0, 1}));
}

TEST(FixedPointTest, AWayIntoAPolygonIsLaidOntoTheNearestEdge) {
  const TInt2 square[] = {{0, 0}, {100, 0}, {100, 100}, {0, 100}};
  EXPECT_TRUE(IntMath::PointInPolygon({50, 50}, square));
  EXPECT_FALSE(IntMath::PointInPolygon({-1, 50}, square));
  const auto hit = IntMath::SegIntersectPlg({-20, 10}, {200, 50}, square);
  ASSERT_TRUE(hit);
  EXPECT_EQ(hit->nearPoint, TInt2(0, 15));
  EXPECT_EQ(hit->projectVec, TInt2(0, 45));
}

TEST(FixedPointTest, RectanglesMayBeInsideOut) {
  // The negative size makes it cover 0 to 10. Only with the flag set is that area recognised, and
  // then the border at 10 belongs to it while the one at 0 does not.
  const TRect inverse{10, 10, -10, -10};
  EXPECT_FALSE(inverse.Contains(TInt3(5, 5, 0)));
  EXPECT_TRUE(inverse.Contains(TInt3(10, 5, 0), true));
  EXPECT_FALSE(inverse.Contains(TInt3(0, 5, 0), true));
  EXPECT_TRUE(inverse.Overlaps({9, 9, 5, 5}, true));
  EXPECT_FALSE(inverse.Overlaps({10, 9, 5, 5}, true));
}
