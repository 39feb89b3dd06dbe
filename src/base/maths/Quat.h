#pragma once
#include "base/maths/Vectors.h"

struct Quat {
  float x = 0, y = 0, z = 0, w = 1;

  static const Quat identity;
  static Quat Euler(const Vec3& degrees);  // turns about z, then x, then y
  static Quat Euler(float x, float y, float z) { return Euler(Vec3{x, y, z}); }
  static Quat AngleAxis(float degrees, const Vec3& axis);

  constexpr bool operator==(const Quat&) const = default;
  constexpr Quat Inverse() const { return {-x, -y, -z, w}; }
  Vec3 ToEuler() const;  // each angle in [0, 360)
};

inline constexpr Quat Quat::identity{};

// The turn `b` first, then `a`.
constexpr Quat operator*(const Quat& a, const Quat& b) {
  return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
          a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}
constexpr Vec3 operator*(const Quat& q, const Vec3& v) {
  const Vec3 axis{q.x, q.y, q.z}, side = Cross(axis, v) * 2;
  return v + side * q.w + Cross(axis, side);
}

constexpr float Dot(const Quat& a, const Quat& b) { return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w; }
Quat Normalize(const Quat& q);
float Angle(const Quat& a, const Quat& b);  // degrees, 0 to 180

Quat Slerp(const Quat& from, const Quat& to, float t);  // `t` is held within 0 to 1; the shorter way round
Quat Lerp(const Quat& from, const Quat& to, float t);
Quat RotateTowards(const Quat& now, const Quat& goal, float degrees);

Quat LookRotation(const Vec3& forward, const Vec3& up = Vec3::up);  // identity when `forward` has no direction
Quat FromTo(const Vec3& from, const Vec3& to);                      // the shortest turn of one direction onto the other
