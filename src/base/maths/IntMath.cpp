/*
 * Does plane and space geometry on whole numbers, with 64-bit products so that the signs of
 * determinants and dot products are exact. Segments come as a start and a way. The polygon cast
 * tests each edge with IntersectSegment, which finds the crossing of the endless lines and then
 * lets IsPointOnSegment check it against both segments.
 */
#include "base/maths/IntMath.h"

#include <bit>

// 5 gives 8 and 8 stays 8. `x` may be at most 2^30, as the next power does not fit an int.
int IntMath::CeilPowerOfTwo(int x) { return x < 1 ? 0 : static_cast<int>(std::bit_ceil(static_cast<uint32_t>(x))); }

TInt3 IntMath::Transform(const TInt3& point, const TInt3& axisX, const TInt3& axisY, const TInt3& axisZ,
                         const TInt3& trans, const TInt3& scale) {
  TInt3 result = trans;
  for (int c = 0; c < 3; ++c) {
    // Component c of the result takes component c of each axis, so the axes act as the columns of
    // a matrix. The two factors of Precision take out the length of the axes and the unit of
    // `scale` in one division.
    result[c] += Scale(TInt3::DotLong(point, {axisX[c], axisY[c], axisZ[c]}), scale.x, Precision * Precision);
  }
  return result;
}

TInt3 IntMath::Transform(const TInt3& point, const TInt3& forward, const TInt3& trans, const TInt3& scale) {
  // The height axis is always the world's up, so the frame is square only for a level `forward`.
  return Transform(point, TInt3::Cross(TInt3::up, forward), TInt3::up, forward, trans, scale);
}

// `c` is chosen so that `src` solves the equation: src (1, 2) and vec (3, 4) give 4x - 3y + 2 = 0.
IntMath::Line IntMath::SegvecToLinegen(TInt2 src, TInt2 vec) { return {vec.y, -vec.x, TInt2::DetLong(vec, src)}; }

bool IntMath::IsPointOnSegment(TInt2 src, TInt2 vec, TInt2 point) {
  const TInt2 way = point - src;
  // The dot product rules out points behind the start, the lengths those past the end. Both ends
  // count as on the segment.
  return TInt2::DotLong(vec, way) >= 0 && vec.sqrMagnitudeLong() >= way.sqrMagnitudeLong();
}

bool IntMath::IntersectSegment(TInt2 src1, TInt2 vec1, TInt2 src2, TInt2 vec2, TInt2& point) {
  const int64_t det = TInt2::DetLong(vec1, vec2), f = TInt2::DetLong(vec1, src1), g = TInt2::DetLong(vec2, src2);
  // `point` is written even when the answer is false, so look at the result first. With src1 (0,
  // 1), vec1 (4, 0), src2 (2, 0), vec2 (0, 3): det 12, f 4, g -6, hence (24 / 12, 12 / 12) = (2,
  // 1).
  point = {Scale(f * vec2.x - g * vec1.x, 1, det), Scale(f * vec2.y - g * vec1.y, 1, det)};
  return det != 0 && IsPointOnSegment(src1, vec1, point) && IsPointOnSegment(src2, vec2, point);
}

bool IntMath::PointInPolygon(TInt2 point, std::span<const TInt2> polygon) {
  if (polygon.size() <= 2) return false;
  bool inside = false;
  TInt2 previous = polygon.back();
  for (const TInt2 corner : polygon) {
    const TInt2 edge = std::exchange(previous, corner) - corner;
    // Only edges that pass the point's height count. With `<=` on both ends, a corner at exactly
    // that height is not counted twice, and level edges drop out, so edge.y is not 0 below.
    if ((corner.y <= point.y) == (corner.y + edge.y <= point.y)) continue;
    const int64_t side = TInt2::DetLong(edge, point - corner);
    // True when the edge lies on the +x side of the point; an odd number of such edges means
    // inside.
    if (edge.y > 0 ? side > 0 : side < 0) inside = !inside;
  }
  return inside;
}

std::optional<IntMath::PolygonHit> IntMath::SegIntersectPlg(TInt2 src, TInt2 vec, std::span<const TInt2> polygon) {
  std::optional<PolygonHit> nearest;
  for (size_t i = 0; i < polygon.size(); ++i) {
    const TInt2 edge = polygon[(i + 1) % polygon.size()] - polygon[i];
    TInt2 point;
    if (!IntersectSegment(src, vec, polygon[i], edge, point)) continue;
    // On equal distance the earlier edge stays, as when the way meets a corner.
    if (nearest && (point - src).sqrMagnitudeLong() >= (nearest->nearPoint - src).sqrMagnitudeLong()) continue;
    // An edge of length 0 has det 0 and was skipped above, so the divisor is not 0. A rest of (3,
    // 4) on the edge (10, 0) gives 10 * 30 / 100, so (3, 0).
    nearest = {point, Divide(edge, TInt2::DotLong(src + vec - point, edge), edge.sqrMagnitudeLong())};
  }
  return nearest;
}
