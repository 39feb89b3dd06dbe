#pragma once
#include <optional>

#include "base/maths/Vectors.h"
#include "protocol/common.h"

// Between the points of the wire and ours.
namespace PointTool {
inline Vec3 TransferFromFPoint3(const msg::FPoint3& point) { return {point.x, point.y, point.z}; }
inline msg::FPoint3 ToFPoint3(const Vec3& point) { return {point.x, point.y, point.z}; }

// None for one that is absent, not finite or beyond what the fixed point holds.
inline std::optional<Vec3> Checked(const msg::Ref<msg::FPoint3>& point) {
  constexpr float farthest = 500'000;
  const auto fits = [](float value) { return std::abs(value) <= farthest; };
  if (!point || !fits(point->x) || !fits(point->y) || !fits(point->z)) return std::nullopt;
  return TransferFromFPoint3(*point);
}
}
