#pragma once
#include "base/maths/Maths.h"

// A rectangle of the sea's plane, held against the circle of view. Both tests are rough, and take no roots.
struct RegionRect {
  Vec2 leftBottomPoint, rightTopPoint;

  bool IsPointInRegion(Vec2 point) const { return SpansX(point) && SpansZ(point); }

  // For tiles: it misses a circle that only crosses an edge.
  bool IsRectangleWithinTargetRange(Vec2 target, float squareRadius) const {
    return IsPointInRegion(target) || HasCornerWithin(target, squareRadius);
  }
  // For regions: it misses none, and takes all that lie in the centre's row or column.
  bool IsRectAreaIntersectCircleArea(Vec2 center, float squareRadius) const {
    return SpansX(center) || SpansZ(center) || HasCornerWithin(center, squareRadius);
  }

 private:
  bool SpansX(Vec2 point) const { return leftBottomPoint.x <= point.x && point.x <= rightTopPoint.x; }
  bool SpansZ(Vec2 point) const { return leftBottomPoint.y <= point.y && point.y <= rightTopPoint.y; }
  bool HasCornerWithin(Vec2 point, float squareRadius) const {
    const Vec2 low = leftBottomPoint - point, high = rightTopPoint - point;
    return std::min(low.x * low.x, high.x * high.x) + std::min(low.y * low.y, high.y * high.y) <= squareRadius;
  }
};
