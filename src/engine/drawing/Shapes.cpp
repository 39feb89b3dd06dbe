#include "engine/drawing/Shapes.h"

#include "base/maths/Vectors.h"

namespace {
// `coverage` answers how much of a pixel is filled, by the place of its middle; `light` how bright it is there.
template <class F, class L>
Surface Draw(int size, F&& coverage, L&& light) {
  Surface surface(size, size);
  for (int y = 0; y < size; ++y) {
    for (int x = 0; x < size; ++x) {
      const Vec2 middle{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f};
      const float alpha = Clamp01(coverage(middle)) * 255, white = alpha * light(middle);
      surface.At(x, y) = {int(white + 0.5f), int(white + 0.5f), int(white + 0.5f), int(alpha + 0.5f)};
    }
  }
  return surface;
}

// How far a point lies outside of a box with round corners that fills a square of that size.
float Outside(Vec2 point, float size, float radius) {
  const float half = size / 2, inner = half - radius;
  const Vec2 away{std::abs(point.x - half) - inner, std::abs(point.y - half) - inner};
  return Length(Vec2{std::max(away.x, 0.f), std::max(away.y, 0.f)}) + std::min(std::max(away.x, away.y), 0.f) - radius;
}

float ToSegment(Vec2 point, Vec2 from, Vec2 to) {
  const Vec2 way = to - from;
  return Distance(point, from + way * Clamp01(Dot(point - from, way) / Dot(way, way)));
}

Surface RoundSquare(int size, float radius, float edge) {
  const auto length = static_cast<float>(size);
  return Draw(
      size, [=](Vec2 p) { return 0.5f - Outside(p, length, radius); },
      [=](Vec2 p) { return Lerp(1, edge, Outside(p, length, radius) + 2); });
}

// A bent line through three points of a square of size 1, y down.
Surface Stroke(int size, Vec2 a, Vec2 b, Vec2 c, float thickness) {
  const auto scale = static_cast<float>(size);
  const auto coverage = [=](Vec2 p) {
    const float away = std::min(ToSegment(p, a * scale, b * scale), ToSegment(p, b * scale, c * scale));
    return thickness * scale / 2 + 0.5f - away;
  };
  return Draw(size, coverage, [](Vec2) { return 1; });
}
}

namespace shapes {
Surface RoundBox(int radius, float edge) { return RoundSquare(2 * radius + 1, static_cast<float>(radius), edge); }
Surface Shadow(int radius) {
  const auto far = static_cast<float>(radius), size = 2 * far + 1;
  const auto coverage = [=](Vec2 p) {
    const float inside = Clamp01(-Outside(p, size, far) / far);
    return inside * inside * (3 - 2 * inside);
  };
  return Draw(2 * radius + 1, coverage, [](Vec2) { return 1; });
}
Surface Circle(int size, float edge) { return RoundSquare(size, static_cast<float>(size) / 2, edge); }
Surface Tick(int size) { return Stroke(size, {0.2f, 0.52f}, {0.42f, 0.74f}, {0.8f, 0.28f}, 0.13f); }
Surface Arrow(int size) { return Stroke(size, {0.25f, 0.38f}, {0.5f, 0.63f}, {0.75f, 0.38f}, 0.11f); }
}
