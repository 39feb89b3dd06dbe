#pragma once
#include <algorithm>
#include <cmath>
#include <numbers>

// Angles are degrees everywhere; only the standard library's functions are fed with radians.
constexpr float ToRadians(float degrees) { return static_cast<float>(degrees * (std::numbers::pi / 180.0)); }
constexpr float ToDegrees(float radians) { return static_cast<float>(radians * (180.0 / std::numbers::pi)); }

constexpr float Clamp01(float v) { return v > 0 ? (v < 1 ? v : 1.f) : 0.f; }  // not-a-number becomes 0
constexpr float Lerp(float from, float to, float t) { return from + (to - from) * Clamp01(t); }

constexpr float MoveTowards(float now, float goal, float step) {
  if (now < goal) return std::min(now + step, goal);
  return std::max(now - step, goal);
}

// `v` wrapped into [0, length): 370 of 360 is 10, and so is -350.
inline float Repeat(float v, float length) { return std::clamp(v - std::floor(v / length) * length, 0.f, length); }

// The shortest way from one angle to another, in (-180, 180].
inline float DeltaAngle(float from, float to) {
  const float way = Repeat(to - from, 360);
  return way > 180 ? way - 360 : way;
}
inline float LerpAngle(float from, float to, float t) { return from + DeltaAngle(from, to) * Clamp01(t); }
