#pragma once
#include "base/maths/TInt3.h"

// Lines and segments on the ground. Heights take no part, but those of crossings follow the first segment.
namespace Polygon {
// Above 0 where `p` lies left of the way from `a` to `b`, below 0 right of it.
constexpr int64_t SideOf(const TInt3& a, const TInt3& b, const TInt3& p) {
  return TInt2::DetLong(b.xz() - a.xz(), p.xz() - a.xz());
}

// A point on a line counts as right of it, so a segment through a corner crosses exactly one of the corner's edges.
constexpr bool Intersects(const TInt3& a, const TInt3& b, const TInt3& a2, const TInt3& b2) {
  return (SideOf(a, b, a2) > 0) != (SideOf(a, b, b2) > 0) && (SideOf(a2, b2, a) > 0) != (SideOf(a2, b2, b) > 0);
}

// Where two endless lines cross; none for parallel ones.
struct Factors {
  TFraction factor1, factor2;  // along each: 0 at its start, 1 at its end
};
std::optional<Factors> IntersectionFactor(const TInt3& start1, const TInt3& end1, const TInt3& start2,
                                          const TInt3& end2);
std::optional<TInt3> IntersectionPoint(const TInt3& start1, const TInt3& end1, const TInt3& start2, const TInt3& end2);

// Where two segments cross, their ends included.
std::optional<Vec3> SegmentIntersectionPoint(const Vec3& start1, const Vec3& end1, const Vec3& start2,
                                             const Vec3& end2);
}
