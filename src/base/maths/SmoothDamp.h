#pragma once
#include "base/maths/Vectors.h"

constexpr float Dot(float a, float b) { return a * b; }

// One step of a critically damped spring that nearly reaches `goal` after `time` seconds; `speed` is kept between
// calls.
template <class T>
constexpr T SmoothDamp(T now, std::type_identity_t<T> goal, T& speed, float time, float dt) {
  const float w = 2 / std::max(time, 1e-4f), x = w * dt;
  const float fade = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
  const T change = now - goal, pull = (speed + change * w) * dt;
  const T result = goal + (change + pull) * fade;
  if (Dot(goal - now, result - goal) > 0) {
    speed = T{};
    return goal;
  }
  speed = (speed - pull * w) * fade;
  return result;
}
