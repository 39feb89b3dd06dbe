#include "engine/looks/Sheet.h"

void Sheet::AddQuad(const Vec3& middle, const Vec3& halfRight, const Vec3& halfUp, const Color32& color,
                    const Area& uv) {
  corners.push_back({middle - halfRight + halfUp, {uv.x, uv.Max().y}, color});
  corners.push_back({middle + halfRight + halfUp, uv.Max(), color});
  corners.push_back({middle + halfRight - halfUp, {uv.Max().x, uv.y}, color});
  corners.push_back({middle - halfRight - halfUp, uv.Min(), color});
}

void Sheet::AddBand(std::span<const BandPoint> points) {
  const Vec3 forward = Cross(right, up);
  const auto edge = [&](size_t i, float side) -> Corner {
    const Vec3 way = points[std::min(i + 1, points.size() - 1)].at - points[i == 0 ? 0 : i - 1].at;
    const Vec3 across = Normalize(Cross(forward, way)) * (side * points[i].width / 2);
    const float along = static_cast<float>(i) / static_cast<float>(points.size() - 1);
    return {points[i].at + across, {along, 0.5f + side / 2}, Color32(points[i].color)};
  };
  for (size_t i = 0; i + 1 < points.size(); ++i) {
    corners.insert(corners.end(), {edge(i, 1), edge(i + 1, 1), edge(i + 1, -1), edge(i, -1)});
  }
}
