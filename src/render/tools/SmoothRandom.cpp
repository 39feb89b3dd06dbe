#include "render/tools/SmoothRandom.h"

#include "base/Clock.h"

namespace {
// The slope that belongs to a corner of the grid, times the way from that corner.
double CornerHeight(int64_t column, int64_t row, double x, double y) {
  uint64_t hash = static_cast<uint64_t>(column) * 0x9E3779B97F4A7C15 + static_cast<uint64_t>(row) * 0xC2B2AE3D27D4EB4F;
  hash = (hash ^ hash >> 29) * 0xBF58476D1CE4E5B9;
  const double angle = static_cast<double>(hash >> 48) * (2 * std::numbers::pi / 65536);
  return std::cos(angle) * x + std::sin(angle) * y;
}

double GradientNoise(double x, double y) {
  const auto column = static_cast<int64_t>(std::floor(x)), row = static_cast<int64_t>(std::floor(y));
  x -= static_cast<double>(column);
  y -= static_cast<double>(row);
  const auto ease = [](double t) { return t * t * (3 - 2 * t); };
  const auto along = [&](int up) {
    return std::lerp(CornerHeight(column, row + up, x, y - up), CornerHeight(column + 1, row + up, x - 1, y - up),
                     ease(x));
  };
  return std::lerp(along(0), along(1), ease(y));
}

// Each octave is finer and fainter than the one before, and counts only as much as that one stands out.
float HybridMultifractal(double x, double y) {
  constexpr double roughness = 1.27, lacunarity = 2.04, octaves = 8.36;
  constexpr int whole = static_cast<int>(octaves);
  const double fading = std::pow(lacunarity, -roughness);
  double sum = 0, weight = 1, strength = 1;
  for (int octave = 0; octave < whole; ++octave) {
    weight = std::min(weight, 1.0) * GradientNoise(x, y) * strength;
    sum += weight;
    x *= lacunarity;
    y *= lacunarity;
    strength *= fading;
  }
  return static_cast<float>(sum + (octaves - whole) * GradientNoise(x, y) * strength);
}
}

Vec3 SmoothRandom::GetVector3(float speed) {
  const double t = TheClock().time * 0.01 * speed;
  return {HybridMultifractal(t, 15.73), HybridMultifractal(t, 63.94), HybridMultifractal(t, 0.2)};
}
