/*
 * Finds where a segment first crosses the outline of a four-cornered wall, testing each edge only
 * up to the nearest crossing so far.
 */
#include "scene/navigation/RectShape.h"

#include "base/maths/Polygon.h"

std::optional<RectShape::Crossing> RectShape::IntersectSegment(const Vec3& start, const Vec3& end) const {
  std::optional<Crossing> nearest;
  for (int edge = 0; edge < 4; ++edge) {
    const auto [from, to] = GetLine(edge);
    const auto point = Polygon::SegmentIntersectionPoint(from, to, start, nearest ? nearest->hitPoint : end);
    if (point) nearest = {*point, edge};
  }
  return nearest;
}
