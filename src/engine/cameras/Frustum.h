#pragma once
#include "base/maths/Maths.h"

// The part of the world that a view and its projection show.
class Frustum {
 public:
  explicit Frustum(const Mat4& toScreen) {
    for (int axis = 0; axis < 3; ++axis) {
      planes[2 * axis] = toScreen.Row(3) + toScreen.Row(axis);
      planes[2 * axis + 1] = toScreen.Row(3) - toScreen.Row(axis);
    }
  }

  // May say yes for a box that only comes near an edge.
  bool Meets(const Box& box) const {
    return std::ranges::all_of(planes, [&](const Vec4& plane) {
      const Vec4 innermost{plane.x > 0 ? box.max.x : box.min.x, plane.y > 0 ? box.max.y : box.min.y,
                           plane.z > 0 ? box.max.z : box.min.z, 1};
      return Dot(plane, innermost) >= 0;
    });
  }

 private:
  std::array<Vec4, 6> planes;
};
