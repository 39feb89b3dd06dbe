/*
 * Plane vectors in whole thousandths, with the arithmetic that the space vector and the rectangle
 * build on. Floats come in and go out only through explicit conversions, so rounding happens where
 * a caller asks for it. Products are formed in 64 bits, and the int forms merely narrow them.
 */
#pragma once
#include "base/maths/TFraction.h"
#include "base/maths/Vectors.h"

// Only declared, because TInt3.h includes this header and needs TInt2 complete.
struct TInt3;

// A fixed-point place in a plane. On the ground its `y` is the world's z.
struct TInt2 {
  int x = 0, y = 0;

  constexpr TInt2() = default;
  constexpr TInt2(int x, int y) : x(x), y(y) {}
  explicit TInt2(Vec2 v) : x(IntMath::Fix(v.x)), y(IntMath::Fix(v.y)) {}
  constexpr explicit operator Vec2() const { return {IntMath::Unfix(x), IntMath::Unfix(y)}; }
  static TInt2 FromInt3XZ(const TInt3& v);
  static TInt3 ToInt3XZ(TInt2 v);
  std::string ToString() const { return fmt::format("({}, {})", x, y); }
  static const TInt2 zero;

  constexpr bool operator==(const TInt2&) const = default;
  // The unsigned factors make an overflowing product wrap, which is defined, where signed overflow
  // is not.
  constexpr int GetHashCode() const { return static_cast<int>(x * 49157u + y * 98317u); }
  constexpr TInt2 operator+(TInt2 other) const { return {x + other.x, y + other.y}; }
  constexpr TInt2 operator-(TInt2 other) const { return {x - other.x, y - other.y}; }
  constexpr TInt2 operator-() const { return {-x, -y}; }
  constexpr TInt2 operator*(int n) const { return {x * n, y * n}; }
  constexpr TInt2 operator*(const TFraction& f) const { return {x * f, y * f}; }
  constexpr TInt2 operator/(const TFraction& f) const { return *this * f.Inverse(); }

  static constexpr int64_t DotLong(TInt2 a, TInt2 b) { return int64_t{a.x} * b.x + int64_t{a.y} * b.y; }
  // Positive when b lies counterclockwise of a, with x to the right and y up: (1, 0) and (0, 1)
  // give 1.
  static constexpr int64_t DetLong(TInt2 a, TInt2 b) { return int64_t{a.x} * b.y - int64_t{a.y} * b.x; }
  // Keeps the low 32 bits: (50000, 0) with itself is 2500000000, which comes out as -1794967296.
  static constexpr int Dot(TInt2 a, TInt2 b) { return static_cast<int>(DotLong(a, b)); }
  constexpr int sqrMagnitude() const { return Dot(*this, *this); }
  constexpr int64_t sqrMagnitudeLong() const { return DotLong(*this, *this); }
  // Rounded down: (1000, 1000) gives 1414.
  int magnitude() const { return IntMath::Sqrt(sqrMagnitudeLong()); }

  static constexpr TInt2 Min(TInt2 a, TInt2 b) { return {std::min(a.x, b.x), std::min(a.y, b.y)}; }
  static constexpr TInt2 Max(TInt2 a, TInt2 b) { return {std::max(a.x, b.x), std::max(a.y, b.y)}; }
  constexpr void Min(TInt2 other) { *this = Min(*this, other); }
  constexpr void Max(TInt2 other) { *this = Max(*this, other); }

  static TInt2 Rotate(TInt2 v, int quarters);  // clockwise
  TInt2 normalized() const;                    // of length 1000; zero stays zero
  void Normalize() { *this = normalized(); }
  static TInt2 ClampMagnitude(TInt2 v, int maxLength);
};

inline constexpr TInt2 TInt2::zero{};
