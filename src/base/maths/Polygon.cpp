/*
 * Finds where lines cross on the ground by solving start1 + way1 * t = start2 + way2 * u with
 * determinants. The fixed-point functions take the lines as endless, the float one accepts only
 * crossings within both segments. Parallel input has determinant 0 and gives nothing, even when
 * the lines coincide.
 */
#include "base/maths/Polygon.h"

std::optional<Polygon::Factors> Polygon::IntersectionFactor(const TInt3& start1, const TInt3& end1, const TInt3& start2,
                                                            const TInt3& end2) {
  const TInt2 way1 = (end1 - start1).xz(), way2 = (end2 - start2).xz(), apart = (start1 - start2).xz();
  const int64_t den = TInt2::DetLong(way1, way2);
  if (den == 0) return {};
  // On the ground, (0, 0) to (4, 0) and (1, -1) to (1, 1) give den 8 and the factors 2/8 and 4/8.
  return Factors{{TInt2::DetLong(way2, apart), den}, {TInt2::DetLong(way1, apart), den}};
}

std::optional<TInt3> Polygon::IntersectionPoint(const TInt3& start1, const TInt3& end1, const TInt3& start2,
                                                const TInt3& end2) {
  const auto factors = IntersectionFactor(start1, end1, start2, end2);
  if (!factors) return {};
  return TInt3::Lerp(start1, end1, factors->factor1);
}

std::optional<Vec3> Polygon::SegmentIntersectionPoint(const Vec3& start1, const Vec3& end1, const Vec3& start2,
                                                      const Vec3& end2) {
  const Vec3 way1 = end1 - start1, way2 = end2 - start2, apart = start1 - start2;
  const float den = way2.z * way1.x - way2.x * way1.z;
  if (den == 0) return {};
  const float along1 = (way2.x * apart.z - way2.z * apart.x) / den;
  const float along2 = (way1.x * apart.z - way1.z * apart.x) / den;
  // A factor that clamping changes lies outside 0 to 1; not-a-number fails here as well.
  if (along1 != Clamp01(along1) || along2 != Clamp01(along2)) return {};
  return start1 + way1 * along1;
}
