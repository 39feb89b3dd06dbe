#pragma once
#include "base/maths/Vectors.h"

// Where a plane lies on the picture: its point 0,0 and the ways of one unit right and up, in pixels, y down.
struct Placement {
  Vec2 origin, right{1, 0}, up{0, -1};

  constexpr Vec2 At(Vec2 point) const { return origin + right * point.x + up * point.y; }
  constexpr bool Upright() const { return right.y == 0 && up.x == 0; }
};
