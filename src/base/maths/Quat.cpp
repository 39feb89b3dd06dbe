/*
 * Makes rotations from angles, axes and directions, reads angles back, and blends between
 * rotations. A quaternion and its negative are the same turn, so the blends and Angle look at the
 * sign of a dot product or of w to take the shorter way. RotateTowards rests on Angle and Slerp,
 * LookRotation on FromAxes, with FromTo for the case where no side can be told. Input without a
 * direction or length gives the identity or zero angles instead of a division by 0.
 */
#include "base/maths/Quat.h"

namespace {

constexpr double degree = std::numbers::pi / 180;

// Rounding leaves angles such as -0.000001: those stay as they are instead of jumping up to 360.
float Unwind(double radians) {
  const double degrees = radians / degree;
  return static_cast<float>(degrees < -0.005 ? degrees + 360 : degrees);
}

// Expects axes of length 1 at right angles to each other. Each branch works out one component by a
// root and divides by four times it, so the choice among them keeps that divisor well away from 0.
Quat FromAxes(const Vec3& right, const Vec3& up, const Vec3& forward) {
  const float trace = right.x + up.y + forward.z;
  if (trace > 0) {
    const float s = std::sqrt(trace + 1) * 2;
    return {(up.z - forward.y) / s, (forward.x - right.z) / s, (right.y - up.x) / s, s / 4};
  }
  if (right.x >= up.y && right.x >= forward.z) {
    const float s = std::sqrt(1 + right.x - up.y - forward.z) * 2;
    return {s / 4, (up.x + right.y) / s, (forward.x + right.z) / s, (up.z - forward.y) / s};
  }
  // Half a turn about up has right.x = forward.z = -1 and up.y = 1: trace is -1, s is 4, and the
  // result is (0, 1, 0, 0).
  if (up.y > forward.z) {
    const float s = std::sqrt(1 + up.y - right.x - forward.z) * 2;
    return {(up.x + right.y) / s, s / 4, (forward.y + up.z) / s, (forward.x - right.z) / s};
  }
  const float s = std::sqrt(1 + forward.z - right.x - up.y) * 2;
  return {(forward.x + right.z) / s, (forward.y + up.z) / s, s / 4, (right.y - up.x) / s};
}

Quat Scaled(const Quat& q, float f) { return {q.x * f, q.y * f, q.z * f, q.w * f}; }
Quat Sum(const Quat& a, const Quat& b) { return {a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w}; }

}

Quat Quat::Euler(const Vec3& degrees) {
  // Quaternions hold half angles: 90 degrees about y gives y = w = sin 45 = 0.7071.
  const auto half = [](float angle) { return std::pair{std::sin(angle * degree / 2), std::cos(angle * degree / 2)}; };
  const auto [sx, cx] = half(degrees.x);
  const auto [sy, cy] = half(degrees.y);
  const auto [sz, cz] = half(degrees.z);
  // The product of the three single turns, y times x times z, multiplied out.
  return {static_cast<float>(cy * sx * cz + sy * cx * sz), static_cast<float>(sy * cx * cz - cy * sx * sz),
          static_cast<float>(cy * cx * sz - sy * sx * cz), static_cast<float>(cy * cx * cz + sy * sx * sz)};
}

Quat Quat::AngleAxis(float degrees, const Vec3& axis) {
  const Vec3 unit = Normalize(axis);
  if (unit == Vec3::zero) return identity;
  const float s = static_cast<float>(std::sin(degrees * degree / 2));
  return {unit.x * s, unit.y * s, unit.z * s, static_cast<float>(std::cos(degrees * degree / 2))};
}

Vec3 Quat::ToEuler() const {
  const double qx = x, qy = y, qz = z, qw = w, size = qx * qx + qy * qy + qz * qz + qw * qw;
  if (size == 0) return {};
  // Dividing by the squared length makes the matrix elements below right for quaternions of other
  // lengths too.
  const double s = 2 / size;
  const double sinX = s * (qx * qw - qy * qz);
  const double m10 = s * (qx * qy + qz * qw), m11 = 1 - s * (qx * qx + qz * qz);
  // Taken from two elements instead of from sinX, so that atan2 stays exact near 90 degrees. It is
  // never negative, so x lies within 90 degrees of level: -30 comes out as 330.
  const double cosX = std::hypot(m10, m11);
  if (cosX < 1e-4) {  // looking straight up or down: y and z turn the same way, y takes it all
    const double m00 = 1 - s * (qy * qy + qz * qz), m20 = s * (qx * qz - qy * qw);
    return {Unwind(std::atan2(sinX, cosX)), Unwind(std::atan2(-m20, m00)), 0};
  }
  const double m02 = s * (qx * qz + qy * qw), m22 = 1 - s * (qx * qx + qy * qy);
  return {Unwind(std::atan2(sinX, cosX)), Unwind(std::atan2(m02, m22)), Unwind(std::atan2(m10, m11))};
}

Quat Normalize(const Quat& q) {
  const float length = std::sqrt(Dot(q, q));
  return length > 0 ? Scaled(q, 1 / length) : Quat::identity;
}

// From the turn between them, since the arc cosine alone is blind to small angles.
float Angle(const Quat& a, const Quat& b) {
  // The inverse only flips the axis, which is enough here: atan2 depends on the ratio of its
  // arguments, so lengths cancel out. The absolute w keeps the answer at 180 or below.
  const Quat turn = a.Inverse() * b;
  return ToDegrees(2 * std::atan2(Length(Vec3{turn.x, turn.y, turn.z}), std::abs(turn.w)));
}

Quat Lerp(const Quat& from, const Quat& to, float t) {
  t = Clamp01(t);
  // The weighted sum is shorter than 1 between different turns, hence the Normalize.
  return Normalize(Sum(Scaled(from, 1 - t), Scaled(to, Dot(from, to) < 0 ? -t : t)));
}

Quat Slerp(const Quat& from, const Quat& to, float t) {
  t = Clamp01(t);
  const float dot = Dot(from, to), cosine = std::abs(dot);
  if (cosine > 0.9995f) return Lerp(from, to, t);  // so near that the sine below would lose its digits
  // `angle` is half the turn between the two. The check above keeps `sine` over 0.03, and both
  // quaternions must have length 1 for the weights to give length 1 again.
  const float angle = std::acos(cosine), sine = std::sin(angle);
  const float b = std::sin(t * angle) / sine;
  return Sum(Scaled(from, std::sin((1 - t) * angle) / sine), Scaled(to, dot < 0 ? -b : b));
}

Quat RotateTowards(const Quat& now, const Quat& goal, float degrees) {
  const float angle = Angle(now, goal);
  // Returning `goal` itself ends the motion exactly and avoids dividing by an angle of 0. For 90
  // degrees apart and a step of 30, t is 1/3.
  return angle <= degrees ? goal : Slerp(now, goal, degrees / angle);
}

Quat LookRotation(const Vec3& forward, const Vec3& up) {
  const Vec3 z = Normalize(forward);
  if (z == Vec3::zero) return Quat::identity;
  const Vec3 x = Normalize(Cross(up, z));
  if (x == Vec3::zero) return FromTo(Vec3::forward, z);  // straight along `up`: no side is better than another
  // `up` only decides the roll: the real up axis is made anew, at right angles to `z` and `x`, and
  // so already has length 1.
  return FromAxes(x, Cross(z, x), z);
}

Quat FromTo(const Vec3& from, const Vec3& to) {
  const Vec3 a = Normalize(from), b = Normalize(to);
  if (a == Vec3::zero || b == Vec3::zero) return Quat::identity;
  const float dot = Dot(a, b);
  // Here the cross product nearly vanishes and no longer names an axis.
  if (dot < -0.99999f) {  // opposite: half a turn about any axis across
    const Vec3 side = Cross(Vec3::up, a);
    // up x a lies across `a`, unless `a` itself runs along up; then right does.
    return Quat::AngleAxis(180, SqrLength(side) > 1e-6f ? side : Vec3::right);
  }
  const Vec3 axis = Cross(a, b);
  // For an angle A between them, the cross product has length sin A = 2 sin(A/2) cos(A/2), and 1 +
  // cos A = 2 cos²(A/2). Normalize removes the common factor, which leaves the half angle without
  // any trigonometry.
  return Normalize(Quat{axis.x, axis.y, axis.z, 1 + dot});
}
