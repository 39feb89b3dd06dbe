#pragma once
#include "base/maths/Quat.h"

// Acts on columns: `a * b` does `b` first. Elements are named (row, column).
struct Mat4 {
  std::array<Vec4, 4> columns{{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}}};

  static const Mat4 identity;
  static Mat4 Rows(const Vec4& a, const Vec4& b, const Vec4& c, const Vec4& d);
  static Mat4 Pose(const Vec3& position, const Quat& rotation, const Vec3& scale);
  static Mat4 Scale(const Vec3& scale);
  // Both look down -z and map what lies between `near` and `far` to depths -1 to 1.
  static Mat4 Perspective(float fov, float aspect, float near, float far);
  static Mat4 Ortho(float left, float right, float bottom, float top, float near, float far);

  constexpr bool operator==(const Mat4&) const = default;
  constexpr float& operator()(int row, int column) { return columns[column][row]; }
  constexpr float operator()(int row, int column) const { return columns[column][row]; }
  constexpr Vec4 Row(int i) const { return {columns[0][i], columns[1][i], columns[2][i], columns[3][i]}; }

  constexpr Vec3 Direction(const Vec3& v) const {
    return columns[0].XYZ() * v.x + columns[1].XYZ() * v.y + columns[2].XYZ() * v.z;
  }
  constexpr Vec3 Point(const Vec3& v) const { return Direction(v) + columns[3].XYZ(); }
  Vec3 Project(const Vec3& v) const;  // a point, divided by its depth

  float Determinant() const;
  Mat4 Inverse() const;  // all zero when there is none
  Mat4 Transposed() const { return Rows(columns[0], columns[1], columns[2], columns[3]); }
};

inline constexpr Mat4 Mat4::identity{};

constexpr Vec4 operator*(const Mat4& m, const Vec4& v) {
  return m.columns[0] * v.x + m.columns[1] * v.y + m.columns[2] * v.z + m.columns[3] * v.w;
}
constexpr Mat4 operator*(const Mat4& a, const Mat4& b) {
  return {{a * b.columns[0], a * b.columns[1], a * b.columns[2], a * b.columns[3]}};
}
