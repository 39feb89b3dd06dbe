/*
 * Builds 4 x 4 matrices for poses and projections, and inverts them. Storage is by column, while
 * Rows takes its input as written on paper and transposes it. Determinant and Inverse share the 2
 * x 2 determinants in Pairs, taken once from the upper two rows and once from the lower two, which
 * saves computing each 3 x 3 minor afresh.
 */
#include "base/maths/Mat4.h"

namespace {

// The six 2 x 2 determinants of two rows; a whole determinant and every cofactor is put together from these.
struct Pairs {
  float xy, xz, xw, yz, yw, zw;
  Pairs(const Vec4& a, const Vec4& b)
      : xy(a.x * b.y - a.y * b.x),
        xz(a.x * b.z - a.z * b.x),
        xw(a.x * b.w - a.w * b.x),
        yz(a.y * b.z - a.z * b.y),
        yw(a.y * b.w - a.w * b.y),
        zw(a.z * b.w - a.w * b.z) {}
};

// Each column pair of the upper rows is multiplied by the two columns left over in the lower ones;
// the signs follow from the order of the columns.
float Determinant(const Pairs& s, const Pairs& c) {
  return s.xy * c.zw - s.xz * c.yw + s.xw * c.yz + s.yz * c.xw - s.yw * c.xz + s.zw * c.xy;
}

// The signed 3 x 3 minors of the three rows given by `r` and `p`, that is, without the fourth row.
// The result is at right angles to all three, which is what a column of the inverse needs.
Vec4 Cofactors(const Vec4& r, const Pairs& p) {
  return {r.y * p.zw - r.z * p.yw + r.w * p.yz, -r.x * p.zw + r.z * p.xw - r.w * p.xz,
          r.x * p.yw - r.y * p.xw + r.w * p.xy, -r.x * p.yz + r.y * p.xz - r.z * p.xy};
}

}

Mat4 Mat4::Rows(const Vec4& a, const Vec4& b, const Vec4& c, const Vec4& d) {
  return {{{{a.x, b.x, c.x, d.x}, {a.y, b.y, c.y, d.y}, {a.z, b.z, c.z, d.z}, {a.w, b.w, c.w, d.w}}}};
}

Mat4 Mat4::Pose(const Vec3& position, const Quat& rotation, const Vec3& scale) {
  const auto column = [](const Vec3& v, float w) { return Vec4{v.x, v.y, v.z, w}; };
  // Each column is the image of one axis: scaled first, then turned. The w of 0 keeps directions
  // free of the position, which has w 1.
  return {{column(rotation * Vec3{scale.x, 0, 0}, 0), column(rotation * Vec3{0, scale.y, 0}, 0),
           column(rotation * Vec3{0, 0, scale.z}, 0), column(position, 1)}};
}

// An empty Quat is the identity, as its w starts at 1.
Mat4 Mat4::Scale(const Vec3& scale) { return Pose({}, {}, scale); }

Mat4 Mat4::Perspective(float fov, float aspect, float near, float far) {
  // `fov` is the full vertical angle in degrees. With near 1 and far 3, z = -1 gives (2 - 3) / 1 =
  // -1 and z = -3 gives (6 - 3) / 3 = 1.
  const float y = 1 / std::tan(ToRadians(fov) / 2), depth = near - far;
  return Rows({y / aspect, 0, 0, 0}, {0, y, 0, 0}, {0, 0, (far + near) / depth, 2 * far * near / depth}, {0, 0, -1, 0});
}

Mat4 Mat4::Ortho(float left, float right, float bottom, float top, float near, float far) {
  const float width = right - left, height = top - bottom, depth = far - near;
  // Maps each range to -1 to 1: from left 0 to right 800, x = 800 gives 2 - 1 = 1. No range may be
  // empty, as its size is a divisor.
  return Rows({2 / width, 0, 0, -(right + left) / width}, {0, 2 / height, 0, -(top + bottom) / height},
              {0, 0, -2 / depth, -(far + near) / depth}, {0, 0, 0, 1});
}

Vec3 Mat4::Project(const Vec3& v) const {
  const Vec4 p = *this * Vec4{v.x, v.y, v.z, 1};
  // After Perspective, w is the distance along -z, so a point level with the eye has w 0 and no
  // finite image.
  return p.XYZ() / p.w;
}

float Mat4::Determinant() const { return ::Determinant({Row(0), Row(1)}, {Row(2), Row(3)}); }

Mat4 Mat4::Inverse() const {
  const Pairs upper(Row(0), Row(1)), lower(Row(2), Row(3));
  const float determinant = ::Determinant(upper, lower);
  if (determinant == 0) return {{Vec4{}, Vec4{}, Vec4{}, Vec4{}}};
  const float f = 1 / determinant;
  // Column i leaves out row i, so it is built from the other row of its half and the pairs of the
  // other half. The signs alternate from column to column.
  return {{Cofactors(Row(1), lower) * f, Cofactors(Row(0), lower) * -f, Cofactors(Row(3), upper) * f,
           Cofactors(Row(2), upper) * -f}};
}
