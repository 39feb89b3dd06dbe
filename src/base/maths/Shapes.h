/*
 * Simple shapes for picking and bounds: rays, planes and boxes in space, and flat rectangles. Both
 * Hit functions return a distance along the ray, which Ray::At turns into a point, and give
 * nothing for what lies behind the origin. Box counts its faces as part of it, while Area leaves
 * out its upper and right edges.
 */
#pragma once
#include <optional>

#include "base/maths/Vectors.h"

struct Ray {
  Vec3 origin, direction = Vec3::forward;  // of length 1, so that hits are told in true distances

  constexpr Vec3 At(float distance) const { return origin + direction * distance; }
};

// The points p with Dot(normal, p) + offset = 0.
struct Plane {
  Vec3 normal = Vec3::up;
  float offset = 0;

  // `normal` is stored as given; it needs length 1 if Height is to be a true distance.
  static constexpr Plane Through(const Vec3& point, const Vec3& normal) { return {normal, -Dot(normal, point)}; }
  constexpr float Height(const Vec3& point) const { return Dot(normal, point) + offset; }  // negative behind it
  constexpr std::optional<float> Hit(const Ray& ray) const;
};

// Parallel to the axes. Its `min` is never above its `max`.
struct Box {
  Vec3 min, max;

  // A negative `size` would put min above max, which the other methods rely on not to happen.
  static constexpr Box Around(const Vec3& center, const Vec3& size) { return {center - size / 2, center + size / 2}; }
  constexpr bool operator==(const Box&) const = default;

  constexpr Vec3 Center() const { return (min + max) / 2; }
  constexpr Vec3 Size() const { return max - min; }
  // A point that clamping to the box leaves in place is inside or on a face.
  constexpr bool Contains(const Vec3& p) const { return Closest(p) == p; }
  constexpr bool Overlaps(const Box& other) const;
  constexpr Vec3 Closest(const Vec3& p) const;
  constexpr Box With(const Vec3& p) const;
  constexpr Box With(const Box& other) const { return With(other.min).With(other.max); }
  std::optional<float> Hit(const Ray& ray) const;  // where it enters; 0 from inside
};

// A rectangle of the screen or of a widget's own plane; `y` is its lower edge.
struct Area {
  float x = 0, y = 0, width = 0, height = 0;

  constexpr bool operator==(const Area&) const = default;
  constexpr Vec2 Min() const { return {x, y}; }
  constexpr Vec2 Max() const { return {x + width, y + height}; }
  constexpr Vec2 Size() const { return {width, height}; }
  constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
  // Half open, so that of two areas side by side only one contains a point on their common edge.
  constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }
};

constexpr Vec3 Min(const Vec3& a, const Vec3& b) {
  return {std::min(a.x, b.x), std::min(a.y, b.y), std::min(a.z, b.z)};
}
constexpr Vec3 Max(const Vec3& a, const Vec3& b) {
  return {std::max(a.x, b.x), std::max(a.y, b.y), std::max(a.z, b.z)};
}

constexpr std::optional<float> Plane::Hit(const Ray& ray) const {
  // The height lost per unit of way. From height 5 straight down it is 1, so the distance is 5 /
  // 1.
  const float closing = -Dot(normal, ray.direction);
  // A ray along the plane has no single hit, even when it runs within it.
  if (closing == 0) return {};
  const float distance = Height(ray.origin) / closing;
  // Height and closing change sign together, so a plane is also hit from behind.
  return distance >= 0 ? std::optional(distance) : std::nullopt;
}

constexpr bool Box::Overlaps(const Box& o) const {
  // Boxes that only touch overlap as well.
  return min.x <= o.max.x && o.min.x <= max.x && min.y <= o.max.y && o.min.y <= max.y && min.z <= o.max.z &&
         o.min.z <= max.z;
}
constexpr Vec3 Box::Closest(const Vec3& p) const { return ::Max(min, ::Min(max, p)); }
constexpr Box Box::With(const Vec3& p) const { return {::Min(min, p), ::Max(max, p)}; }

inline std::optional<float> Box::Hit(const Ray& ray) const {
  // Narrows down the stretch of the ray that is between the faces of every axis. Starting `in` at
  // 0 gives 0 from inside and rejects boxes behind, whose `out` is negative.
  float in = 0, out = std::numeric_limits<float>::infinity();
  for (int axis = 0; axis < 3; ++axis) {
    const float start = ray.origin[axis], speed = ray.direction[axis];
    // Dividing by 0 would give not-a-number for a start exactly on a face, so such an axis only
    // decides whether a hit is possible.
    if (speed == 0) {
      if (start < min[axis] || start > max[axis]) return {};
      continue;
    }
    // With a negative speed the far face comes first, hence the min and max below. Faces at 2 and
    // 4 with start 6 and speed -1 give a = 4, b = 2, so in = 2 and out = 4.
    const float a = (min[axis] - start) / speed, b = (max[axis] - start) / speed;
    in = std::max(in, std::min(a, b));
    out = std::min(out, std::max(a, b));
  }
  return in <= out ? std::optional(in) : std::nullopt;
}
