/*
 * Builds the points and faces of every shape in a cube of side 1. SkinOf picks the builder by the
 * shape, and the builders hand rows of points to a Lathe, which joins each row to the last one.
 * The order of the rows, and of the points within them, decides which way the faces look. Reach
 * gives a box around the same surface without building it, so a change to a builder may need one
 * there.
 */
#include "engine/art/models/Solid.h"

namespace art {
namespace {
constexpr float halfTurn = std::numbers::pi_v<float>;

// Joins each row of points to the one before.
class Lathe {
 public:
  explicit Lathe(bool closed = true) : closed(closed) {}

  void Tip(const Vec3& point) {
    Row(1, [&](int) { return point; });
  }
  template <class F>
  void Row(int count, F&& pointAt) {
    // The first row has nothing before it to join, and it is known by the empty list of points.
    const int first = static_cast<int>(skin.points.size());
    for (int i = 0; i < count; ++i) skin.points.push_back(pointAt(i));
    if (first > 0) Join(first - before, before, first, count);
    before = count;
  }
  void Circle(int sides, float y, Vec2 size) {
    // A circle without size becomes a single point, so a Tube with top=(0,0) ends as a cone of
    // triangles.
    if (size == Vec2::zero) return Tip({0, y, 0});
    Row(sides, [&](int i) {
      const float angle = 2 * halfTurn * float(i) / float(sides);
      return Vec3{std::sin(angle) * size.x / 2, y, std::cos(angle) * size.y / 2};
    });
  }

  Skin skin;

 private:
  void Join(int low, int lows, int high, int highs) {
    const int count = std::max(lows, highs);
    // An open row has one face fewer than points, as its last point is not joined to its first.
    // Two tips in a row give no face.
    for (int i = 0; count > 1 && i < count - !closed; ++i) {
      // The remainder wraps a closed row round and lets a tip stand in for every corner. From a
      // tip at 0 to eight points from 1 on, i = 7 gives a = b = 0, c = 1, d = 8: the triangle 0,
      // 1, 8.
      const int a = low + i % lows, b = low + (i + 1) % lows, c = high + (i + 1) % highs, d = high + i % highs;
      skin.faces.push_back(a == b ? std::array{a, c, d, d} : std::array{a, b, c, d});
    }
  }

  bool closed;
  int before = 0;
};

Skin BoxSkin(const Solid& solid, uint32_t) {
  constexpr Vec2 corners[] = {{-.5f, .5f}, {.5f, .5f}, {.5f, -.5f}, {-.5f, -.5f}};
  Lathe lathe;
  lathe.Row(4, [&](int i) { return Vec3{corners[i].x, -.5f, corners[i].y}; });
  lathe.Row(4, [&](int i) { return Vec3{corners[i].x * solid.top.x, .5f, corners[i].y * solid.top.y}; });
  // The Lathe makes only the four walls. Points 0 to 3 are the bottom, listed backwards so that it
  // faces down, and 4 to 7 are the top.
  lathe.skin.faces.insert(lathe.skin.faces.end(), {{3, 2, 1, 0}, {4, 5, 6, 7}});
  return std::move(lathe.skin);
}

Skin TubeSkin(const Solid& solid, uint32_t) {
  Lathe lathe;
  lathe.Tip({0, -.5f, 0});
  lathe.Circle(solid.sides, -.5f, Vec2::one);
  lathe.Circle(solid.sides, .5f, solid.top);
  if (solid.top != Vec2::zero) lathe.Tip({0, .5f, 0});
  return std::move(lathe.skin);
}

Skin BallSkin(const Solid& solid, uint32_t) {
  const int rows = solid.sides / 2 + 1;
  Lathe lathe;
  lathe.Tip({0, -.5f, 0});
  for (int row = 1; row < rows; ++row) {
    // Circles stand at equal angles, not equal heights. Eight sides give rows = 5 and four
    // circles; the first, at 36 degrees, has y = -.40 and a width of .59 before `top` narrows it.
    const float angle = halfTurn * float(row) / float(rows), y = -std::cos(angle) / 2;
    lathe.Circle(solid.sides, y, Lerp(Vec2::one, solid.top, y + .5f) * std::sin(angle));
  }
  lathe.Tip({0, .5f, 0});
  return std::move(lathe.skin);
}

Skin RockSkin(const Solid& solid, uint32_t seed) {
  Skin skin = BallSkin(solid, seed);
  // Points move only along the line from the centre, by .84 to 1.14, which the 1.15 in Reach
  // covers.
  for (uint32_t i = 0; i < skin.points.size(); ++i) skin.points[i] *= .84f + .3f * Fraction(i, seed);
  return skin;
}

Skin HullSkin(const Solid& solid, uint32_t) {
  constexpr float along[] = {.5f, .42f, .28f, .08f, -.2f, -.4f, -.5f}, wide[] = {0, .42f, .82f, 1, 1, .9f, .72f};
  const float sheer = solid.size.z * .2f / solid.size.y;  // bow and stern rise with the length
  Lathe lathe;
  const auto deck = [&](float y, Vec2 size) {
    lathe.Row(13, [&](int i) {
      // Points 0 to 6 run from bow to stern on the +x side, and 7 to 12 come back on the other
      // with ribs 6 to 1. The bow has no width, so rib 0 needs one point only.
      const int rib = i < 7 ? i : 13 - i;
      const float z = along[rib] * size.y;
      return Vec3{(i < 7 ? .5f : -.5f) * wide[rib] * size.x, y + z * z * sheer, z};
    });
  };
  // The first and last rows have no width: they close the bottom and the deck.
  deck(-.5f, {0, solid.top.y});
  deck(-.5f, solid.top);
  deck(-.05f, Lerp(solid.top, Vec2::one, .75f));
  deck(.5f, Vec2::one);
  deck(.5f, {0, 1});
  return std::move(lathe.skin);
}

Skin SailSkin(const Solid& solid, uint32_t) {
  constexpr int rows = 5, columns = 6;
  Lathe lathe(false);
  for (int row = 0; row <= rows; ++row) {
    lathe.Row(columns + 1, [&](int column) {
      const float u = float(column) / columns - .5f, v = float(row) / rows, belly = std::cos(u * halfTurn);
      return Vec3{u * Lerp(1, solid.top.x, v), v - .5f + (1 - v) * .12f * belly,
                  std::sin((1 - v) * 2.5f) * (.4f + .6f * belly)};
    });
  }
  Skin skin = std::move(lathe.skin);  // and its back
  const Skin front = skin;
  const int count = static_cast<int>(front.points.size());
  skin.points.insert(skin.points.end(), front.points.begin(), front.points.end());
  // The back has its own copy of the 42 points, and its faces run the other way round. Turning
  // them is simple because a sail has no tips: in a triangle the doubled corner would come first.
  for (const auto& [a, b, c, d] : front.faces) skin.faces.push_back({d + count, c + count, b + count, a + count});
  return skin;
}

// An open one ends in points, like a smile or a sickle.
Skin RingSkin(const Solid& solid, uint32_t) {
  constexpr int around = 5;
  Lathe lathe;
  for (int step = 0; step <= solid.sides; ++step) {
    const float part = float(step) / float(solid.sides), angle = ToRadians(solid.arc * (part - .5f));
    // An open ring thins to nothing at both ends. The sine of a rounded half turn can fall just
    // below 0, and without abs its root would not be a number.
    const float thick = solid.arc < 360 ? std::sqrt(std::abs(std::sin(part * halfTurn))) : 1;
    lathe.Row(around, [&](int i) {
      // Dividing by the size below cancels the later scaling, so the ring is equally thick along x
      // and z even when it is oval.
      const float turn = 2 * halfTurn * float(i) / around, out = std::cos(turn) * thick * solid.size.y * solid.top.x;
      return Vec3{std::sin(angle) * (1 + out / solid.size.x) / 2, -std::sin(turn) * thick / 2,
                  std::cos(angle) * (1 + out / solid.size.z) / 2};
    });
  }
  return std::move(lathe.skin);
}

Skin DotSkin(const Solid& solid, uint32_t) {
  Lathe lathe;
  lathe.Circle(solid.sides, 0, Vec2::one);
  lathe.Tip({0, .5f, 0});
  // A quarter turn, not a swap of y and z, which would mirror the cap and turn its faces inside
  // out.
  for (Vec3& point : lathe.skin.points) point = {point.x, -point.z, point.y};
  return std::move(lathe.skin);
}
}

Box Solid::Reach() const {
  const Vec3 cube{std::max(1.f, top.x), 1, std::max(1.f, top.y)};
  const float thick = size.y * top.x;
  Box reach = Box::Around({}, shape == Shape::Ring ? Vec3{1 + thick / size.x, 1, 1 + thick / size.z} : cube);
  // The sheer at the bow, where z = .5: .25 * .2 * length / height.
  if (shape == Shape::Hull) reach.max.y += .05f * size.z / size.y;
  if (shape == Shape::Sail) reach.max.z = 1;
  return Box::Around(reach.Center(), reach.Size() * (shape == Shape::Rock ? 1.15f : 1.01f));
}

Skin SkinOf(const Solid& solid, uint32_t seed) {
  // Indexed by the number of the Shape, so the order must be that of the enum.
  constexpr Skin (*byShape[])(const Solid&, uint32_t) = {BoxSkin,  TubeSkin, BallSkin, RockSkin,
                                                         HullSkin, SailSkin, RingSkin, DotSkin};
  return byShape[static_cast<int>(solid.shape)](solid, seed);
}
}
