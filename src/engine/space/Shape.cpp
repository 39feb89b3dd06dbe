#include "engine/space/Shape.h"

#include "engine/space/Corners.h"

namespace {

Vec3 Abs(const Vec3& v) { return {std::abs(v.x), std::abs(v.y), std::abs(v.z)}; }

// The point of the inner box that lies farthest in a direction.
Vec3 Farthest(const Shape& shape, const Vec3& direction) {
  const Vec3 local = shape.turn.Inverse() * direction;
  return shape.center + shape.turn * Vec3{std::copysign(shape.half.x, local.x), std::copysign(shape.half.y, local.y),
                                          std::copysign(shape.half.z, local.z)};
}

std::optional<ShapeHit> HitBox(const Vec3& half, const Vec3& start, const Vec3& way) {
  float in = 0, out = std::numeric_limits<float>::infinity();
  Vec3 normal;
  for (int axis = 0; axis < 3; ++axis) {
    const float side = way[axis] > 0 ? -1.f : 1.f;  // of the face that the ray meets first
    if (way[axis] == 0) {
      if (std::abs(start[axis]) > half[axis]) return {};
      continue;
    }
    const float enter = (side * half[axis] - start[axis]) / way[axis];
    out = std::min(out, (-side * half[axis] - start[axis]) / way[axis]);
    if (enter > in) {
      in = enter;
      normal = {};
      normal[axis] = side;
    }
  }
  if (in > out || normal == Vec3::zero) return {};
  return ShapeHit{in, normal};
}

std::optional<float> HitCircle(float a, float b, float c) {  // the smaller root of a t² + 2 b t + c
  const float root = b * b - a * c;
  if (a <= 0 || root < 0) return {};
  const float t = (-b - std::sqrt(root)) / a;
  return t >= 0 ? std::optional(t) : std::nullopt;
}

std::optional<ShapeHit> HitCapsule(float half, float radius, const Vec3& start, const Vec3& way) {
  const Vec3 inside = start - Vec3{0, std::clamp(start.y, -half, half), 0};
  if (SqrLength(inside) <= radius * radius) return {};
  const float square = radius * radius;
  if (const auto t = HitCircle(way.x * way.x + way.z * way.z, start.x * way.x + start.z * way.z,
                               start.x * start.x + start.z * start.z - square)) {
    const Vec3 point = start + way * *t;
    if (std::abs(point.y) <= half) return ShapeHit{*t, Vec3{point.x, 0, point.z} / radius};
  }
  std::optional<ShapeHit> best;
  for (const float end : {-half, half}) {
    const Vec3 from = start - Vec3{0, end, 0};
    const auto t = HitCircle(SqrLength(way), Dot(from, way), SqrLength(from) - square);
    if (t && (!best || *t < best->distance)) best = ShapeHit{*t, (from + way * *t) / radius};
  }
  return best;
}

}

Box Shape::Bounds() const {
  const Vec3 reach = Abs(turn * Vec3{half.x, 0, 0}) + Abs(turn * Vec3{0, half.y, 0}) + Abs(turn * Vec3{0, 0, half.z}) +
                     Vec3::one * radius;
  return {center - reach, center + reach};
}

// Walks to the point of the difference a - b that is nearest to zero: its length is their distance.
bool Touch(const Shape& a, const Shape& b) {
  const float reach = a.radius + b.radius;
  Vec3 nearest = a.center - b.center;
  Corners corners;
  for (int step = 0; step < 32; ++step) {
    const float square = SqrLength(nearest);
    if (square <= reach * reach + 1e-10f) return true;
    const Vec3 corner = Farthest(a, -nearest) - Farthest(b, nearest);
    const float along = Dot(nearest, corner);
    if (along > 0 && along * along > reach * reach * square) return false;
    if (square - along <= 1e-6f * square) return false;
    corners.Add(corner);
    nearest = corners.NearestToZero();
  }
  return false;
}

std::optional<ShapeHit> Hit(const Shape& shape, const Ray& ray) {
  const Quat back = shape.turn.Inverse();
  const Vec3 start = back * (ray.origin - shape.center), way = back * ray.direction;
  auto hit = shape.radius > 0 ? HitCapsule(shape.half.y, shape.radius, start, way) : HitBox(shape.half, start, way);
  if (hit) hit->normal = shape.turn * hit->normal;
  return hit;
}

std::optional<ShapeHit> HitTriangle(const Vec3& a, const Vec3& b, const Vec3& c, const Ray& ray) {
  const Vec3 ab = b - a, ac = c - a, across = Cross(ray.direction, ac);
  const float size = Dot(ab, across);
  if (std::abs(size) < 1e-12f) return {};
  const Vec3 from = ray.origin - a, beside = Cross(from, ab);
  const float u = Dot(from, across) / size, v = Dot(ray.direction, beside) / size, distance = Dot(ac, beside) / size;
  if (u < 0 || v < 0 || u + v > 1 || distance < 0) return {};
  const Vec3 normal = Normalize(Cross(ab, ac));
  return ShapeHit{distance, Dot(normal, ray.direction) > 0 ? -normal : normal};
}
