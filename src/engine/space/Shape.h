#pragma once
#include <optional>

#include "base/maths/Quat.h"
#include "base/maths/Shapes.h"

// A box in the world, grown by a radius: a box has none, a sphere has no box, a capsule has only a line.
struct Shape {
  Vec3 center;
  Quat turn;
  Vec3 half;
  float radius = 0;

  Box Bounds() const;
};

struct ShapeHit {
  float distance = 0;
  Vec3 normal;
};

bool Touch(const Shape& a, const Shape& b);

// None when the ray begins inside. A shape with a radius is a capsule along its own y.
std::optional<ShapeHit> Hit(const Shape& shape, const Ray& ray);
std::optional<ShapeHit> HitTriangle(const Vec3& a, const Vec3& b, const Vec3& c, const Ray& ray);  // from both sides
