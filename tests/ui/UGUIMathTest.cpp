/*
 * Checks the helpers for indices, angles, number formats, screen rectangles and springs against
 * values worked out by hand.
 */
#include "ui/screen/UGUIMath.h"

#include "engine/device/Screen.h"
#include "kit/Play.h"

struct UGUIMathTest : Play {};

TEST_F(UGUIMathTest, WrapsAndWritesNumbers) {
  using namespace UGUIMath;
  // An index below or above the range comes round again, -1 to 4 and 7 to 2, and an empty range
  // gives 0. Clamping stops 9 at the last index, 4.
  EXPECT_EQ((std::array{RepeatIndex(-1, 5), RepeatIndex(7, 5), RepeatIndex(3, 0), ClampIndex(9, 5)}),
            (std::array{4, 2, 0, 4}));
  // From 170 to -170 the short way leads over 180, so a step of 5 arrives at 175 and does not turn
  // back.
  EXPECT_EQ((std::array{WrapAngle(190), WrapAngle(-180), RotateTowards(170, -170, 5)}),
            (std::array{-170.f, -180.f, 175.f}));
  EXPECT_EQ(DecimalToHex24(-1), "FFFFFF");
  EXPECT_EQ(IntToBinary(5, 8), " 00000101");
  EXPECT_EQ(ColorToInt(Color::white), -1);
  EXPECT_EQ(IntToColor(0x00FF00FF), Color::green);
}

TEST_F(UGUIMathTest, MeasuresOnTheScreen) {
  using namespace UGUIMath;
  const Corners square{{{10, 10}, {10, 20}, {20, 20}, {20, 10}}};
  EXPECT_EQ(DistanceToRectangle(square, {15, 15}), 0);
  EXPECT_EQ(DistanceToRectangle(square, {7, 15}), 3);
  // The rectangle sticks out by 5 on the left and by 10 at the top, and the result is the shift
  // that brings it inside.
  EXPECT_EQ(ConstrainRect({-5, 90}, {5, 110}, {0, 0}, {100, 100}), Vec2(5, -10));
  // Pixels count from the top and texture coordinates from the bottom, so a height of 25 in 100
  // starts at 0.75.
  EXPECT_EQ(ConvertToTexCoords({0, 0, 50, 25}, 100, 100), (Area{0, 0.75f, 0.5f, 0.25f}));
  TheScreen().dpi = 320;
  EXPECT_EQ(AdjustByDPI(100), 30);
}

TEST_F(UGUIMathTest, SpringsFeelTheSameAtEveryFrameRate) {
  Vec2 once{100, 0}, twice{100, 0};
  // SpringDampen returns the way covered and slows the velocity passed to it. One step of 0.04
  // must match two of 0.02 in both, which is why each run has its own velocity.
  const Vec2 way = UGUIMath::SpringDampen(once, 9, 0.04f);
  const Vec2 first = UGUIMath::SpringDampen(twice, 9, 0.02f), second = UGUIMath::SpringDampen(twice, 9, 0.02f);
  EXPECT_NEAR(way.x, first.x + second.x, 0.001f);
  EXPECT_NEAR(once.x, twice.x, 0.001f);
  Vec2 free{100, 0};
  EXPECT_NEAR(UGUIMath::SpringDampen(free, 0, 0.01f).x, 60, 0.01f);
}
