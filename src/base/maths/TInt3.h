/*
 * Space vectors in whole thousandths, for places and for the ways between them. Plain sums and
 * products stay in int, so their results must fit one, while dot products and squared lengths are
 * formed in 64 bits or in double. Ground-plane questions go through `xz()` to the plane vector, so
 * both types share one dot product. Scaling by a fraction stays in whole numbers, whereas scaling
 * by a float or double rounds each component by itself.
 */
#pragma once
#include "base/maths/TInt2.h"

// A place or a way in thousandths of a scene unit. `y` is the height; what is called 2D or XZ ignores it.
struct TInt3 {
  int x = 0, y = 0, z = 0;

  constexpr TInt3() = default;
  constexpr TInt3(int x, int y, int z) : x(x), y(y), z(z) {}
  explicit TInt3(const Vec3& v) : x(IntMath::Fix(v.x)), y(IntMath::Fix(v.y)), z(IntMath::Fix(v.z)) {}
  constexpr Vec3 vec3() const { return {IntMath::Unfix(x), IntMath::Unfix(y), IntMath::Unfix(z)}; }
  constexpr explicit operator Vec3() const { return vec3(); }
  constexpr TInt2 xz() const { return {x, z}; }
  static const TInt3 zero, one, half, forward, up, right;

  std::string ToString() const;                              // "( 1, 2, 3)"
  std::string Seriealize() const;                            // "1,2,3", as navigation meshes have it
  static std::optional<TInt3> Parse(std::string_view text);  // the latter

  constexpr bool operator==(const TInt3&) const = default;
  constexpr bool IsEqualXZ(const TInt3& other) const { return x == other.x && z == other.z; }
  // Unsigned products wrap without undefined behaviour before they are mixed.
  constexpr int GetHashCode() const { return static_cast<int>((x * 73856093u) ^ (y * 19349663u) ^ (z * 83492791u)); }
  // Does not throw as Vec3 does: an index other than 0 or 1 means z.
  constexpr int& operator[](int i) { return i == 0 ? x : i == 1 ? y : z; }
  constexpr int operator[](int i) const { return i == 0 ? x : i == 1 ? y : z; }

  constexpr TInt3 operator+(const TInt3& other) const { return {x + other.x, y + other.y, z + other.z}; }
  constexpr TInt3 operator-(const TInt3& other) const { return {x - other.x, y - other.y, z - other.z}; }
  constexpr TInt3 operator-() const { return {-x, -y, -z}; }
  constexpr TInt3& operator+=(const TInt3& other) { return *this = *this + other; }
  constexpr TInt3& operator-=(const TInt3& other) { return *this = *this - other; }
  constexpr TInt3 operator*(int n) const { return {x * n, y * n, z * n}; }
  // Nothing is scaled back, so the factors are plain numbers per axis: multiplying by `one`
  // enlarges a thousandfold.
  constexpr TInt3 operator*(const TInt3& other) const { return {x * other.x, y * other.y, z * other.z}; }
  constexpr TInt3 operator*(const TFraction& f) const { return {x * f, y * f, z * f}; }
  constexpr TInt3 operator/(const TFraction& f) const { return *this * f.Inverse(); }
  // Goes through the Vec3 form, so the product is made in float and is exact only within 24 bits;
  // the double form keeps every int exact before it multiplies.
  TInt3 operator*(float f) const { return *this * Vec3{f, f, f}; }
  TInt3 operator*(double f) const;
  TInt3 operator*(const Vec3& v) const;
  TInt3 operator/(float f) const;
  // Changes the vector itself. The shift rounds down, not towards zero: -3 becomes -2.
  constexpr TInt3& DivBy2() { return *this = {x >> 1, y >> 1, z >> 1}; }
  constexpr TInt3 abs() const { return {x < 0 ? -x : x, y < 0 ? -y : y, z < 0 ? -z : z}; }
  // A quarter turn clockwise seen from above, with the height kept: `forward` becomes `right`.
  constexpr TInt3 Normal2D() const { return {z, y, -x}; }

  static constexpr int64_t DotXZLong(const TInt3& a, const TInt3& b) { return TInt2::DotLong(a.xz(), b.xz()); }
  // Three squares fit in 64 bits while components stay below about 1.75 billion.
  static constexpr int64_t DotLong(const TInt3& a, const TInt3& b) { return DotXZLong(a, b) + int64_t{a.y} * b.y; }
  static constexpr int Dot(const TInt3& a, const TInt3& b) { return static_cast<int>(DotLong(a, b)); }
  static TInt3 Cross(const TInt3& a, const TInt3& b);

  constexpr int64_t sqrMagnitudeLong() const { return DotLong(*this, *this); }
  constexpr int64_t sqrMagnitudeLong2D() const { return DotXZLong(*this, *this); }
  constexpr int unsafeSqrMagnitude() const { return Dot(*this, *this); }  // wraps beyond some 46 units
  // In double it cannot overflow, which lets NormalizeTo judge from it whether there is room for a
  // finer scale.
  constexpr double sqrMagnitude() const { return 1.0 * x * x + 1.0 * y * y + 1.0 * z * z; }
  int magnitude() const { return IntMath::Sqrt(sqrMagnitudeLong()); }
  int costMagnitude() const { return magnitude(); }
  int magnitude2D() const { return IntMath::Sqrt(sqrMagnitudeLong2D()); }
  // Takes the root in double and so keeps fractions of a thousandth: (1, 1, 0) gives about
  // 0.001414, where `magnitude()` gives 1.
  float worldMagnitude() const { return static_cast<float>(std::sqrt(sqrMagnitude()) * 0.001); }
  static constexpr int64_t XZSqrMagnitude(const TInt3& a, const TInt3& b) { return (a - b).sqrMagnitudeLong2D(); }
  constexpr int64_t XZSqrMagnitude(const TInt3& other) const { return XZSqrMagnitude(*this, other); }

  TInt3& NormalizeTo(int length);  // in place; zero stays zero
  static TInt3 MoveTowards(const TInt3& from, const TInt3& to, int step);
  static float Angle(const TInt3& a, const TInt3& b);  // in radians; not a number where one is zero
  // `f` is not held to 0 to 1, so other values run past the ends.
  static TInt3 Lerp(const TInt3& a, const TInt3& b, float f);
  // Adds a share of the way to `a`, so the whole way `b - a` must fit an int on each axis.
  static constexpr TInt3 Lerp(const TInt3& a, const TInt3& b, const TFraction& f) { return a + (b - a) * f; }
};

// Defined after the struct, since a type is incomplete within its own body and cannot have
// constexpr members of itself there.
inline constexpr TInt3 TInt3::zero{}, TInt3::one{1000, 1000, 1000}, TInt3::half{500, 500, 500};
inline constexpr TInt3 TInt3::forward{0, 0, 1000}, TInt3::up{0, 1000, 0}, TInt3::right{1000, 0, 0};
