/*
 * Turns a move that meets an edge of a triangle into a slide along that edge. MoveAlongEdge finds
 * where the move meets the edge and measures what is left up to the destination. PointAlongEdge
 * lays that length off towards the end that lies ahead. Coordinates are whole numbers, so a result
 * may round to just outside the triangle, and both helpers then look for a whole point near by
 * that is inside.
 */
#include "scene/navigation/NavSlide.h"

#include "base/Log.h"
#include "base/maths/IntMath.h"

// Rounding puts points of an edge just outside their triangle. This is the first one of a box that is inside.
static std::optional<TInt3> MakePointInTriangle(const NavNode& node, TInt2 min, TInt2 max, int margin,
                                                const TInt3& offset) {
  const TInt2 size = max - min;
  for (int x = -margin; x <= size.x + margin; ++x) {
    for (int z = -margin; z <= size.y + margin; ++z) {
      if (const TInt3 point = offset + TInt3(min.x + x, 0, min.y + z); node.ContainsPoint(point)) return point;
    }
  }
  return {};
}

static TInt3 MeetingPoint(const NavNode& node, const TInt3& crossing, const TInt3& src) {
  if (node.ContainsPoint(crossing)) return crossing;
  // With an empty box, margin 1 tries the 9 points around the crossing and margin 4 tries 81.
  for (const int margin : {1, 4}) {
    if (const auto inside = MakePointInTriangle(node, {}, {}, margin, crossing)) return *inside;
  }
  Log::Error("交点不在区域内");
  return src;
}

// The two whole numbers around `axis` times `factor`.
static std::pair<int, int> GetMinMax(int64_t axis, const TFraction& factor) {
  // The sign decides on which side the second number lies: 2.5 gives 2 and 3, -2.5 gives -3 and
  // -2.
  const TFraction exact = factor * axis;
  const int cut = exact.integer();
  return exact.numerator >= 0 ? std::pair(cut, cut + 1) : std::pair(cut - 1, cut);
}

// `length` is in millionths of a unit.
static std::optional<TInt3> PointAlongEdge(const NavNode& node, const TInt3& base, const TInt3& way, int64_t length) {
  const TInt3 plain = base + IntMath::Divide(TInt3(way).NormalizeTo(IntMath::Precision), length, 1'000'000);
  if (node.ContainsPoint(plain)) return plain;
  // The factor of 10000 is in the way and in its length, so it cancels out, but rounding the
  // length to a whole number then costs far less precision.
  const int64_t fineX = way.x * int64_t{10000}, fineZ = way.z * int64_t{10000};
  const TFraction share(length, ToInt<int64_t>(std::hypot(fineX, fineZ)) * IntMath::Precision);
  const auto [minX, maxX] = GetMinMax(fineX, share);
  const auto [minZ, maxZ] = GetMinMax(fineZ, share);
  for (const int margin : {0, 4}) {
    const auto inside = MakePointInTriangle(node, {minX, minZ}, {maxX, maxZ}, margin, {base.x, plain.y, base.z});
    if (inside) return inside;
  }
  return {};
}

TInt3 NavSlide::MoveAlongEdge(const NavNode& node, int edge, const TInt3& src, const TInt3& dest,
                              TInt3& interactPoint) {
  TInt3 from = node.GetVertex(edge), to = node.EdgeEnd(edge);
  // Afterwards `to` is the end that the move heads for.
  if (TInt3::DotXZLong(to - from, dest - src) < 0) std::swap(from, to);

  TInt3 base;
  if (const auto crossing = Polygon::IntersectionPoint(from, to, src, dest)) {
    base = *crossing;
    interactPoint = MeetingPoint(node, base, src);
  } else if (Polygon::SideOf(from, to, src) == 0 && Polygon::SideOf(from, to, dest) == 0) {
    // The move runs on the edge's own line. A destination at or past `to` makes the check below
    // return `to`, and a nearer one leaves a rest of 0, so the slide ends at `dest` itself.
    base = TInt3::DotXZLong(to - dest, dest - src) <= 0 ? to : dest;
  } else {
    Log::Error("既不相交，也不在边界上，此方法不该被调用");
    return src;
  }

  // The factor under the root keeps three decimal places: a rest of 3 becomes the root of
  // 9,000,000, which is 3000.
  const int64_t sqrRest = base.XZSqrMagnitude(dest);
  if (sqrRest >= base.XZSqrMagnitude(to)) return to;
  return PointAlongEdge(node, base, to - from, IntMath::SqrtLong(sqrRest * 1'000'000)).value_or(src);
}
