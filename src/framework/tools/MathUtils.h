#pragma once
#include "base/maths/Maths.h"

namespace MathUtils {
// Over the ground, whatever the heights are.
inline float HorizontalSquareDistance(const Vec3& a, const Vec3& b) {
  return (b.x - a.x) * (b.x - a.x) + (b.z - a.z) * (b.z - a.z);
}
inline float HorizontalDistance(const Vec3& a, const Vec3& b) { return std::sqrt(HorizontalSquareDistance(a, b)); }

inline Vec3 ExtractTranslationFromMatrix(const Mat4& matrix) { return matrix.columns[3].XYZ(); }
inline Quat ExtractRotationFromMatrix(const Mat4& matrix) {
  return LookRotation(matrix.columns[2].XYZ(), matrix.columns[1].XYZ());
}
}

namespace MathUtil {
inline bool isMirror(const Mat4& m) {
  return Dot(m.columns[2].XYZ(), Cross(m.columns[0].XYZ(), m.columns[1].XYZ())) < 0;
}
inline Vec2 xz(const Vec3& a) { return {a.x, a.z}; }
inline Vec2 xy(const Vec3& a) { return {a.x, a.y}; }

// As the server reads them: up to seven digits of each number.
inline std::string ToString2(Vec2 a) { return fmt::format("{:.7g},{:.7g}", a.x, a.y); }
inline std::string ToString2(const Vec3& a) { return fmt::format("({:.7g},{:.7g},{:.7g})", a.x, a.y, a.z); }
inline std::string ToString3(const Vec3& a) { return fmt::format("{:.7g},{:.7g},{:.7g}", a.x, a.y, a.z); }
}
