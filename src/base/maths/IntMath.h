#pragma once
#include "base/maths/TInt3.h"

// Fixed-point geometry. Rounding and roots, which the value types need themselves, are in TInt.h.
namespace IntMath {
constexpr int64_t Clamp(int64_t a, int64_t min, int64_t max) { return a < min ? min : a > max ? max : a; }
constexpr int64_t Max(int64_t a, int64_t b) { return std::max(a, b); }

constexpr TInt3 Divide(const TInt3& a, int64_t m, int64_t b) { return a * TFraction(m, b); }
constexpr TInt2 Divide(TInt2 a, int64_t m, int64_t b) { return a * TFraction(m, b); }
constexpr TInt3 Divide(const TInt3& a, int64_t b) { return Divide(a, 1, b); }
constexpr TInt2 Divide(TInt2 a, int64_t b) { return Divide(a, 1, b); }
constexpr int64_t Lerp(int64_t src, int64_t dest, int64_t nom, int64_t den) {
  return Divide((dest - src) * nom + src * den, den);
}

constexpr bool IsPowerOfTwo(int x) { return (x & (x - 1)) == 0; }  // 0 counts as one
int CeilPowerOfTwo(int x);

// From a frame with these axes (of length 1000) and origin into the world. Only the x of `scale` counts.
TInt3 Transform(const TInt3& point, const TInt3& axisX, const TInt3& axisY, const TInt3& axisZ, const TInt3& trans,
                const TInt3& scale = TInt3::one);
TInt3 Transform(const TInt3& point, const TInt3& forward, const TInt3& trans, const TInt3& scale = TInt3::one);

// Segments are given as their start and the way from there.
struct Line {  // a x + b y + c = 0
  int64_t a = 0, b = 0, c = 0;
};
Line SegvecToLinegen(TInt2 src, TInt2 vec);
bool IsPointOnSegment(TInt2 src, TInt2 vec, TInt2 point);  // for a point that is known to be on its line
bool IntersectSegment(TInt2 src1, TInt2 vec1, TInt2 src2, TInt2 vec2, TInt2& point);
bool PointInPolygon(TInt2 point, std::span<const TInt2> polygon);

struct PolygonHit {
  TInt2 nearPoint;
  TInt2 projectVec;  // the rest of the way, laid onto the edge that was met
};
std::optional<PolygonHit> SegIntersectPlg(TInt2 src, TInt2 vec, std::span<const TInt2> polygon);
}
