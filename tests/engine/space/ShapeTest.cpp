/*
 * Checks the tests for touching, for ray hits and for the box tree against slower and simpler ways
 * to the same answer. Dice makes random shapes from a fixed seed, so a failure comes back with the
 * same index on the next run. A shape is a turned box that may have no extent, widened by a
 * radius, and this one form serves as box, capsule and sphere.
 */
#include "engine/space/Shape.h"

#include <gtest/gtest.h>

#include "engine/space/BoxTree.h"

namespace {

struct Dice {
  std::mt19937 source{11};
  float Between(float min, float max) { return std::uniform_real_distribution(min, max)(source); }
  Vec3 Point(float reach) { return {Between(-reach, reach), Between(-reach, reach), Between(-reach, reach)}; }

  // Kind 0 is a box without radius, kind 1 a capsule around a line along its own y, and kind 2 a
  // sphere around a point.
  Shape Any(float reach) {
    const Vec3 half{Between(0.2f, 2), Between(0.2f, 2), Between(0.2f, 2)};
    const int kind = std::uniform_int_distribution(0, 2)(source);
    const float radius = kind == 0 ? 0 : half.x;
    return {Point(reach), Quat::Euler(Point(180)), kind == 0 ? half : Vec3{0, kind == 1 ? half.y : 0, 0}, radius};
  }
};

// Steps from one shape to the other and back, each time to the nearest point: slow, but it can hardly be wrong.
float DistanceByWalking(const Shape& a, const Shape& b) {
  const auto nearest = [](const Shape& shape, const Vec3& p) {
    const Vec3 local = shape.turn.Inverse() * (p - shape.center);
    // In the shape's own axes the nearest point of the box is found by limiting each coordinate to
    // its half size.
    return shape.center + shape.turn * Max(-shape.half, Min(shape.half, local));
  };
  Vec3 p = a.center, q = b.center;
  for (int i = 0; i < 1000; ++i) {
    q = nearest(b, p);
    p = nearest(a, q);
  }
  // The walk leaves out the radii, so they are taken off here. Two cores 3 apart with radii of 1
  // and 2.5 give -0.5, which is a touch.
  return Distance(p, q) - a.radius - b.radius;
}

}

TEST(Shape, TouchesWhatIsNear) {
  Dice dice;
  int touching = 0;
  for (int i = 0; i < 300; ++i) {
    const Shape a = dice.Any(2), b = dice.Any(2);
    const float distance = DistanceByWalking(a, b);
    if (std::abs(distance) < 0.01f) continue;  // too close to call
    EXPECT_EQ(Touch(a, b), distance < 0) << i << ": " << distance;
    EXPECT_EQ(Touch(b, a), distance < 0) << i << ": " << distance;
    touching += distance < 0;
  }
  // Both limits make sure that the dice gave enough of either outcome for the comparison to mean
  // something.
  EXPECT_GT(touching, 50);
  EXPECT_LT(touching, 250);
}

TEST(Shape, IsHitOnItsSkin) {
  Dice dice;
  int hits = 0;
  for (int i = 0; i < 2000; ++i) {
    const Shape shape = dice.Any(1);
    const Vec3 from = dice.Point(8);
    const Ray ray{from, Normalize(dice.Point(2) - from)};
    const auto hit = Hit(shape, ray);
    const auto point = [&](float distance) { return Shape{ray.At(distance), {}, {}, 0}; };
    if (!hit) {
      // A ray that starts inside has no hit, and there is nothing more to check.
      if (Touch(shape, point(0))) continue;
      for (float d = 0; d < 16; d += 0.25f) EXPECT_FALSE(Touch(shape, point(d))) << i;
      continue;
    }
    ++hits;
    // Just before the hit the ray must still be outside, while a sphere of 0.002 at the hit must
    // touch: together they pin the distance to the skin.
    EXPECT_FALSE(Touch(shape, point(hit->distance - 0.01f))) << i;
    EXPECT_LT(Dot(hit->normal, ray.direction), 0);
    EXPECT_NEAR(Length(hit->normal), 1, 1e-3f);
    EXPECT_TRUE(Touch(shape, Shape{ray.At(hit->distance), {}, {}, 0.002f})) << i;
  }
  EXPECT_GT(hits, 300);
}

TEST(Shape, TrianglesAreHitFromBothSides) {
  const Vec3 a{0, 1, 0}, b{4, 1, 0}, c{0, 1, 4};
  EXPECT_EQ(HitTriangle(a, b, c, {{1, 5, 1}, -Vec3::up})->normal, Vec3::up);
  EXPECT_EQ(HitTriangle(a, b, c, {{1, -5, 1}, Vec3::up})->distance, 6);
  // At 3 and 3 the point lies beyond the slanting edge, where x + z may be at most 4.
  EXPECT_FALSE(HitTriangle(a, b, c, {{3, 5, 3}, -Vec3::up}));
  EXPECT_FALSE(HitTriangle(a, b, c, {{1, 5, 1}, Vec3::up}));
}

TEST(BoxTree, FindsExactlyTheBoxesThatAreMet) {
  Dice dice;
  std::vector<Box> boxes;
  for (int i = 0; i < 500; ++i) boxes.push_back(Box::Around(dice.Point(50), dice.Point(2) + Vec3::one * 2));
  BoxTree tree;
  tree.Build(boxes);
  for (int round = 0; round < 3; ++round) {
    for (int i = 0; i < 100; ++i) {
      const Ray ray{dice.Point(60), Normalize(dice.Point(1))};
      const Box box = Box::Around(dice.Point(50), Vec3::one * 20);
      std::vector<int> along, near, allAlong, allNear;
      // Longer than any distance between the rays and boxes here, so it cuts off nothing that the
      // plain test counts.
      float length = 1000;
      tree.Along(ray, length, [&](int item) { along.push_back(item); });
      tree.Near(box, [&](int item) { near.push_back(item); });
      for (int k = 0; k < 500; ++k) {
        if (boxes[k].Hit(ray)) allAlong.push_back(k);
        if (boxes[k].Overlaps(box)) allNear.push_back(k);
      }
      // The tree may report in any order, while the plain lists are sorted by index.
      std::ranges::sort(along);
      std::ranges::sort(near);
      EXPECT_EQ(along, allAlong);
      EXPECT_EQ(near, allNear);
    }
    for (Box& box : boxes) {
      // First the boxes shift a little, then by up to 100, which leaves the grouping from Build
      // far from the new places. Refit must still give exact answers, which the next round checks.
      const Vec3 step = dice.Point(round == 0 ? 1 : 100);
      box = {box.min + step, box.max + step};
    }
    tree.Refit(boxes);
  }
  tree.Build({});
  float length = 1;
  // An empty tree must not call back at all.
  tree.Along({}, length, [](int) { FAIL(); });
}
