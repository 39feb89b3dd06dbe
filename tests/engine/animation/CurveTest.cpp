/*
 * Checks the values a Curve gives at its keys, between them and outside their range.
 */
#include "engine/animation/Curve.h"

#include <gtest/gtest.h>

TEST(Curve, IsTheStraightLineUntilKeysAreGiven) {
  for (float t : {0.f, 0.25f, 0.7f, 1.f}) EXPECT_NEAR(Curve().At(t), t, 1e-6f);
  EXPECT_EQ(Curve().At(-1), 0);
  EXPECT_EQ(Curve().At(5), 1);
  // Without keys the value is 0, while a single key holds at other times too, even before its own.
  EXPECT_EQ(Curve{.keys = {}}.At(0.5f), 0);
  EXPECT_EQ((Curve{.keys = {{3, 7}}}.At(0)), 7);
}

TEST(Curve, PassesThroughItsKeysWithTheirSlopes) {
  const Curve hop{.keys = {{0, 0, 0, 4}, {2, 1, -3, -3}, {4, 5, 0, 0}}};
  EXPECT_EQ(hop.Length(), 4);
  for (const auto& key : hop.keys) EXPECT_FLOAT_EQ(hop.At(key.time), key.value);
  EXPECT_NEAR((hop.At(0.001f) - hop.At(0)) / 0.001f, 4, 0.01f);
  EXPECT_NEAR((hop.At(2) - hop.At(1.999f)) / 0.001f, -3, 0.01f);
  const float never = std::numeric_limits<float>::infinity();
  // An infinite slope makes a step: the value stays at 2 until the next key.
  EXPECT_EQ((Curve{.keys = {{0, 2, 0, never}, {1, 5}}}.At(0.999f)), 2);
}

TEST(Curve, GoesOnAsItsWrappingSays) {
  struct Case {
    Curve::Wrap wrap;
    float time, value;
  };
  for (const auto& [wrap, time, value] : std::initializer_list<Case>{{Curve::Wrap::Clamp, 3.25f, 1},
                                                                     {Curve::Wrap::Loop, 3.25f, 0.25f},
                                                                     {Curve::Wrap::Loop, -0.25f, 0.75f},
                                                                     {Curve::Wrap::PingPong, 3.25f, 0.75f},
                                                                     {Curve::Wrap::PingPong, 2.25f, 0.25f},
                                                                     {Curve::Wrap::PingPong, -0.25f, 0.25f}}) {
    // On a curve of length 1, time 3.25 lies in the fourth round: Loop reads it at 0.25, while
    // PingPong runs that round backward and reads 1 - 0.25 = 0.75.
    EXPECT_NEAR((Curve{.before = wrap, .after = wrap}.At(time)), value, 1e-5f) << int(wrap) << " at " << time;
  }
}
