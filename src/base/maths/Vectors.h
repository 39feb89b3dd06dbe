/*
 * Float vectors of two, three and four components, with the arithmetic and geometry shared between
 * them. Operators that work component by component are written out for each type, and templates
 * limited to these three types build lengths, directions and interpolation on top of them.
 * Everything is passed and returned by value or by reference to the caller's own vector, so no
 * state is kept. Angles are in degrees.
 */
#pragma once
#include "base/Errors.h"
#include "base/maths/Scalars.h"

// Left-handed: +x right, +y up, +z forward.

struct Vec2 {
  float x = 0, y = 0;

  static const Vec2 zero, one, up, right;
  constexpr bool operator==(const Vec2&) const = default;
  constexpr float& operator[](int i) {
    // A wrong index throws at run time and fails to compile in a constant expression.
    return i == 0 ? x : i == 1 ? y : throw OutOfRange("Vec2 has no such component");
  }
  // Indexes a copy through the form above, so the range check is written once; the result is a
  // value, not a reference.
  constexpr float operator[](int i) const { return Vec2(*this)[i]; }
};

struct Vec3 {
  float x = 0, y = 0, z = 0;

  static const Vec3 zero, one, up, right, forward;
  constexpr bool operator==(const Vec3&) const = default;
  constexpr float& operator[](int i) {
    return i == 0 ? x : i == 1 ? y : i == 2 ? z : throw OutOfRange("Vec3 has no such component");
  }
  constexpr float operator[](int i) const { return Vec3(*this)[i]; }
  constexpr Vec2 XY() const { return {x, y}; }
};

struct Vec4 {
  float x = 0, y = 0, z = 0, w = 0;

  static const Vec4 zero, one;
  constexpr bool operator==(const Vec4&) const = default;
  constexpr float& operator[](int i) {
    return i == 0 ? x : i == 1 ? y : i == 2 ? z : i == 3 ? w : throw OutOfRange("Vec4 has no such component");
  }
  constexpr float operator[](int i) const { return Vec4(*this)[i]; }
  constexpr Vec3 XYZ() const { return {x, y, z}; }
};

// The constants are defined here because each type must be complete before it can hold constexpr
// objects of itself.
inline constexpr Vec2 Vec2::zero{}, Vec2::one{1, 1}, Vec2::up{0, 1}, Vec2::right{1, 0};
inline constexpr Vec3 Vec3::zero{}, Vec3::one{1, 1, 1}, Vec3::up{0, 1, 0}, Vec3::right{1, 0, 0}, Vec3::forward{0, 0, 1};
inline constexpr Vec4 Vec4::zero{}, Vec4::one{1, 1, 1, 1};

constexpr Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
constexpr Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
constexpr Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
constexpr Vec2 operator*(Vec2 v, float f) { return {v.x * f, v.y * f}; }
// A zero divisor is not caught here and gives infinities or NaN, so callers such as Normalize test
// the length first.
constexpr Vec2 operator/(Vec2 v, float f) { return {v.x / f, v.y / f}; }
constexpr float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }

constexpr Vec3 operator+(const Vec3& a, const Vec3& b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
constexpr Vec3 operator-(const Vec3& a, const Vec3& b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
constexpr Vec3 operator*(const Vec3& a, const Vec3& b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
constexpr Vec3 operator*(const Vec3& v, float f) { return {v.x * f, v.y * f, v.z * f}; }
constexpr Vec3 operator/(const Vec3& v, float f) { return {v.x / f, v.y / f, v.z / f}; }
constexpr float Dot(const Vec3& a, const Vec3& b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
// In these axes `right` by `up` is `forward`: (1, 0, 0) and (0, 1, 0) give (0, 0, 1).
constexpr Vec3 Cross(const Vec3& a, const Vec3& b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

constexpr Vec4 operator+(const Vec4& a, const Vec4& b) { return {a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w}; }
constexpr Vec4 operator-(const Vec4& a, const Vec4& b) { return {a.x - b.x, a.y - b.y, a.z - b.z, a.w - b.w}; }
constexpr Vec4 operator*(const Vec4& a, const Vec4& b) { return {a.x * b.x, a.y * b.y, a.z * b.z, a.w * b.w}; }
constexpr Vec4 operator*(const Vec4& v, float f) { return {v.x * f, v.y * f, v.z * f, v.w * f}; }
constexpr Vec4 operator/(const Vec4& v, float f) { return {v.x / f, v.y / f, v.z / f, v.w / f}; }
constexpr float Dot(const Vec4& a, const Vec4& b) { return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w; }

constexpr Vec2 operator*(float f, const Vec2& v) { return v * f; }
constexpr Vec3 operator*(float f, const Vec3& v) { return v * f; }
constexpr Vec4 operator*(float f, const Vec4& v) { return v * f; }
constexpr Vec2& operator*=(Vec2& v, float f) { return v = v * f; }
constexpr Vec3& operator*=(Vec3& v, float f) { return v = v * f; }
constexpr Vec4& operator*=(Vec4& v, float f) { return v = v * f; }
constexpr Vec2& operator/=(Vec2& v, float f) { return v = v / f; }
constexpr Vec3& operator/=(Vec3& v, float f) { return v = v / f; }
constexpr Vec4& operator/=(Vec4& v, float f) { return v = v / f; }

// Matches exactly these three types, so the templates below do not compete with the operators of
// the fixed-point vectors.
template <class V>
concept Vector = std::same_as<V, Vec2> || std::same_as<V, Vec3> || std::same_as<V, Vec4>;

template <Vector V>
constexpr V operator-(const V& v) {
  return v * -1.f;
}
template <Vector V>
constexpr V& operator+=(V& a, const V& b) {
  return a = a + b;
}
template <Vector V>
constexpr V& operator-=(V& a, const V& b) {
  return a = a - b;
}

template <Vector V>
constexpr float SqrLength(const V& v) {
  // Without a root it stays constexpr and is enough for comparing lengths.
  return Dot(v, v);
}
template <Vector V>
float Length(const V& v) {
  return std::sqrt(Dot(v, v));
}
template <Vector V>
float Distance(const V& a, const V& b) {
  return Length(a - b);
}

// A vector too short to have a direction becomes zero.
template <Vector V>
V Normalize(const V& v) {
  const float length = Length(v);
  // A length that is NaN fails this comparison as well and gives zero.
  return length > 1e-5f ? v / length : V{};
}

template <Vector V>
constexpr V Lerp(const V& from, const V& to, float t) {
  // With `t` clamped, 1.5 gives the same as 1, so the result does not run past `to`.
  return from + (to - from) * Clamp01(t);
}

template <Vector V>
V MoveTowards(const V& now, const V& goal, float step) {
  const V way = goal - now;
  const float length = Length(way);
  // Returning the goal itself avoids overshooting: a step of 4 over a way of 10 adds 0.4 of it,
  // and a step of 12 arrives. The test for zero matters for a negative step, which moves away from
  // the goal and would otherwise divide by zero there.
  return length <= step || length == 0 ? goal : now + way * (step / length);
}

// Degrees between two directions, 0 to 180; 0 when one of them has none.
template <Vector V>
float Angle(const V& a, const V& b) {
  // The squares are multiplied in double, where the product of two large floats does not overflow,
  // and one root serves both lengths.
  const double lengths = std::sqrt(static_cast<double>(SqrLength(a)) * SqrLength(b));
  // Rounding can push the cosine slightly past 1, where acos would give NaN.
  return lengths < 1e-15 ? 0.f : ToDegrees(static_cast<float>(std::acos(std::clamp(Dot(a, b) / lengths, -1.0, 1.0))));
}

// Positive when `to` lies clockwise of `from`, seen from the tip of `axis`.
inline float SignedAngle(const Vec3& from, const Vec3& to, const Vec3& axis) {
  // Angle supplies the size and the cross product only the sign: from `forward` to `right` around
  // `up`, the cross product is (0, 1, 0), so the answer is +90.
  return std::copysign(Angle(from, to), Dot(axis, Cross(from, to)));
}
