#include "engine/lists/ScrollMotion.h"

static float Overshoot(float viewFrom, float viewTo, float from, float to, bool startsHigh) {
  const float low = from > viewFrom ? viewFrom - from : 0, high = to < viewTo ? viewTo - to : 0;
  if (startsHigh) return high != 0 ? high : low;
  return low != 0 ? low : high;
}

Vec2 Overshoot(const Area& view, const Area& content, Vec2 delta) {
  const Vec2 from = content.Min() + delta, to = content.Max() + delta;
  return {Overshoot(view.x, view.Max().x, from.x, to.x, false), Overshoot(view.y, view.Max().y, from.y, to.y, true)};
}

float RubberDelta(float over, float viewSize) {
  return (1 - 1 / (std::abs(over) * 0.55f / std::max(viewSize, 0.001f) + 1)) * viewSize * (over < 0 ? -1.f : 1.f);
}

float Glide(float at, float overshoot, float line, float& velocity, const ScrollPace& pace, float dt) {
  if (pace.elastic && overshoot != 0) {
    at = SmoothDamp(at, at + overshoot, velocity, pace.elasticity, dt);
  } else if (line != 0) {
    at = SmoothDamp(at, line * std::nearbyint(at / line), velocity, pace.elasticity, dt);
  } else if (pace.inertia) {
    velocity *= std::pow(pace.slowdown, dt);
    if (std::abs(velocity) < pace.slowestGlide) velocity = 0;
    at += velocity * dt;
  } else {
    velocity = 0;
  }
  if (std::abs(velocity) < pace.slowest) velocity = 0;
  return at;
}
