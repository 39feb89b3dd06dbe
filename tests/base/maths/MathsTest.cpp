/*
 * Tests the floating-point vectors, rotations, matrices, colours and shapes. Rotations and poses
 * are checked with random input against properties that must hold for it, such as an inverse
 * undoing its matrix, and then with a few hand-picked cases where the general formula breaks down.
 * Comparisons allow a small tolerance unless the result is exact.
 */
#include "base/maths/Maths.h"

#include <gtest/gtest.h>

namespace {

// Measures the distance between the points as a whole, so the tolerance is shared by the three
// axes.
void ExpectNear(const Vec3& a, const Vec3& b, float within = 1e-4f) {
  EXPECT_LE(Distance(a, b), within) << fmt::format("({}, {}, {}) is not ({}, {}, {})", a.x, a.y, a.z, b.x, b.y, b.z);
}

// The fixed seed makes each run draw the same numbers, so a failure can be repeated. Adding or
// reordering draws changes the later ones in the same test.
struct Dice {
  std::mt19937 source{7};
  float Between(float min, float max) { return std::uniform_real_distribution(min, max)(source); }
  Vec3 Point(float reach) { return {Between(-reach, reach), Between(-reach, reach), Between(-reach, reach)}; }
  Quat Turn() { return Quat::Euler(Point(180)); }
};

}

static_assert(Cross(Vec3::up, Vec3::forward) == Vec3::right);
// The factor is clamped to 0..1, so 7 ends at the second vector.
static_assert(Lerp(Vec2{2, 4}, Vec2{4, 8}, 7) == Vec2{4, 8});

TEST(Quat, TurnsLeftHandedInTheOrderZXY) {
  ExpectNear(Quat::Euler(0, 90, 0) * Vec3::forward, Vec3::right);
  ExpectNear(Quat::Euler(90, 0, 0) * Vec3::forward, -Vec3::up);
  ExpectNear(Quat::Euler(0, 0, 90) * Vec3::right, Vec3::up);
  // The rightmost factor turns first: about z, then x, then y.
  const Quat parts =
      Quat::AngleAxis(20, Vec3::up) * Quat::AngleAxis(-50, Vec3::right) * Quat::AngleAxis(130, Vec3::forward);
  EXPECT_LE(Angle(Quat::Euler(-50, 20, 130), parts), 1e-3f);
}

TEST(Quat, GivesItsEulerAnglesBack) {
  Dice dice;
  for (int i = 0; i < 200; ++i) {
    const Quat turn = dice.Turn();
    const Vec3 angles = turn.ToEuler();
    // Compares the turns and not the angles, because different angles can describe the same turn.
    EXPECT_LE(Angle(Quat::Euler(angles), turn), 1e-3f);
    for (int axis = 0; axis < 3; ++axis) EXPECT_TRUE(angles[axis] > -0.01f && angles[axis] < 360);
  }
  ExpectNear(Quat::Euler(30, 200, 340).ToEuler(), {30, 200, 340}, 1e-3f);
  // With x at 90 or -90 degrees, y and z turn about the same vertical axis. The whole of it is
  // reported as y, so 30 and 40 become 70 with z at 0. Precision suffers here, hence the wider
  // tolerance.
  ExpectNear(Quat::Euler(90, 30, 0).ToEuler(), {90, 30, 0}, 0.05f);
  ExpectNear(Quat::Euler(-90, 30, 40).ToEuler(), {270, 70, 0}, 0.05f);
}

TEST(Quat, LooksAndTurnsFromOneDirectionToAnother) {
  Dice dice;
  for (int i = 0; i < 200; ++i) {
    const Vec3 a = dice.Point(5), b = dice.Point(5);
    const Quat look = LookRotation(a, b);
    ExpectNear(look * Vec3::forward, Normalize(a));
    // The second argument is only a hint for up. The result stands at right angles to the view, so
    // right is perpendicular to the hint and up merely leans toward it.
    EXPECT_NEAR(Dot(look * Vec3::right, b), 0, 1e-3f);
    EXPECT_GT(Dot(look * Vec3::up, b), 0);
    ExpectNear(FromTo(a, b) * Normalize(a), Normalize(b), 1e-3f);
  }
  for (const Vec3& v : {Vec3::up, Vec3::right, Vec3::forward, -Vec3::up, -Vec3::forward}) {
    ExpectNear(LookRotation(v) * Vec3::forward, v);
    // Between opposite directions the axis is not unique, so only the end point is checked. A
    // plain cross product would give a zero axis here.
    ExpectNear(FromTo(v, -v) * v, -v);
  }
}

TEST(Quat, SlerpKeepsAnEvenSpeedOnTheShorterWay) {
  // The shorter way leads through 0 and is 120 degrees long: a quarter of it is 30, from 350 to
  // 20.
  const Quat from = Quat::Euler(0, 350, 0), to = Quat::Euler(0, 110, 0);
  ExpectNear(Slerp(from, to, 0.25f).ToEuler(), {0, 20, 0}, 1e-3f);
  ExpectNear(Slerp(from, to, 2).ToEuler(), {0, 110, 0}, 1e-3f);
  ExpectNear(RotateTowards(from, to, 15).ToEuler(), {0, 5, 0}, 1e-3f);
}

TEST(Mat4, PoseIsScaleThenTurnThenMoveAndInverts) {
  Dice dice;
  for (int i = 0; i < 100; ++i) {
    const Vec3 position = dice.Point(50), point = dice.Point(10), scale{1.5f, dice.Between(0.5f, 3), 0.8f};
    const Quat turn = dice.Turn();
    const Mat4 pose = Mat4::Pose(position, turn, scale);
    ExpectNear(pose.Point(point), position + turn * (point * scale), 1e-3f);
    ExpectNear(pose.Inverse().Point(pose.Point(point)), point, 1e-3f);
    // Turning and moving leave volumes alone, so only the three scales remain in the determinant.
    EXPECT_NEAR(pose.Determinant(), scale.x * scale.y * scale.z, 1e-3f);
  }
  // A flattened matrix has no inverse. The answer must still be usable, with determinant 0 and no
  // division by zero.
  EXPECT_EQ(Mat4::Scale({1, 0, 1}).Inverse().Determinant(), 0);
}

TEST(Mat4, ProjectionsMapTheNearAndFarPlaneToTheEndsOfDepth) {
  // The view runs along negative z, so the near plane lies at -0.5.
  for (const Mat4& m : {Mat4::Perspective(60, 2, 0.5f, 100), Mat4::Ortho(-4, 4, -2, 2, 0.5f, 100)}) {
    EXPECT_NEAR(m.Project({0, 0, -0.5f}).z, -1, 1e-4f);
    EXPECT_NEAR(m.Project({0, 0, -100}).z, 1, 1e-4f);
  }
  // At 90 degrees and depth 10 the view is 10 high and 20 wide on either side, which puts the
  // point in the corner. Its depth is (1010 - 200) / 990.
  ExpectNear(Mat4::Perspective(90, 2, 1, 100).Project({20, 10, -10}), {1, 1, 0.8181818f});
}

TEST(SmoothDamp, ReachesItsGoalAndNeverPassesIt) {
  float speed = 0, x = 0;
  // The speed is passed by reference and carries the motion from one call to the next, so it must
  // be kept along with the position.
  EXPECT_NEAR(SmoothDamp(x, 10, speed, 0.1f, 0.02f), 0.6151f, 1e-3f);
  EXPECT_NEAR(speed, 54.5f, 1);
  for (int i = 0; i < 100; ++i) {
    const float next = SmoothDamp(x, 10, speed, 0.1f, 0.02f);
    EXPECT_TRUE(next >= x && next <= 10);
    x = next;
  }
  EXPECT_NEAR(x, 10, 1e-3f);
  // At this speed an undamped step would cover 10 where the goal is 1 away. The result stops on
  // the goal and the speed is cleared, or the next step would leave it again.
  Vec3 fast{0, 500, 0};
  EXPECT_EQ(SmoothDamp(Vec3{}, {0, 1, 0}, fast, 0.1f, 0.02f), Vec3::up);
  EXPECT_EQ(fast, Vec3::zero);
}

TEST(Color, ReadsAndWritesHexadecimal) {
  EXPECT_EQ(ParseColor("#FFeeCC80"), Color32(255, 238, 204, 128));
  EXPECT_EQ(ParseColor("#010203"), Color32(1, 2, 3));
  // "#-12345" has a valid length, but a sign is not a hexadecimal digit.
  for (const char* wrong : {"", "#12345", "#-12345", "#GG0000", "FFEECC80", "#FFEECC800"})
    EXPECT_FALSE(ParseColor(wrong)) << wrong;
  // 0.5 * 255 is 127.5 and becomes 128, which is 80. Parts outside 0..1 are clamped.
  EXPECT_EQ(ToHex(Color32(Color{1, 0.5f, -3, 9})), "FF8000FF");
}

TEST(Shapes, AreHitByRaysWhereTheyStand) {
  // The box reaches from 4 to 6 along z, so a ray from the origin meets it at 4, and one from its
  // inside at 0.
  const Box box = Box::Around({0, 0, 5}, {2, 2, 2});
  EXPECT_EQ(box.Hit({{0, 0, 0}}), 4);
  EXPECT_EQ(box.Hit({{0, 0, 5}}), 0);
  EXPECT_FALSE(box.Hit({{0, 0, 9}}));
  EXPECT_FALSE(box.Hit({{1.5f, 0, 0}}));
  const Plane ground = Plane::Through({0, 2, 0}, Vec3::up);
  EXPECT_EQ(ground.Hit({{0, 10, 0}, -Vec3::up}), 8);
  EXPECT_FALSE(ground.Hit({{0, 10, 0}, Vec3::up}));
  EXPECT_EQ(ground.Height({5, -1, 5}), -3);
}

TEST(Scalars, AnglesTakeTheShortWay) {
  EXPECT_EQ(DeltaAngle(350, 10), 20);
  EXPECT_EQ(DeltaAngle(10, 350), -20);
  // The result is not wrapped: 350 plus half of 20 stays 360.
  EXPECT_EQ(LerpAngle(350, 10, 0.5f), 360);
  EXPECT_EQ(Repeat(-350, 360), 10);
}
