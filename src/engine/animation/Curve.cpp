#include "engine/animation/Curve.h"

#include "base/maths/Scalars.h"

namespace {

float Wrapped(float time, float first, float last, Curve::Wrap wrap) {
  const float length = last - first;
  if (wrap == Curve::Wrap::Clamp || length <= 0) return std::clamp(time, first, last);
  if (wrap == Curve::Wrap::Loop) return first + Repeat(time - first, length);
  return last - std::abs(Repeat(time - first, 2 * length) - length);
}

float Between(const Curve::Key& a, const Curve::Key& b, float time) {
  if (std::isinf(a.out) || std::isinf(b.in)) return a.value;
  const float span = b.time - a.time, t = (time - a.time) / span, rest = 1 - t;
  const float eased = t * t * (3 - 2 * t);
  return a.value + (b.value - a.value) * eased + span * t * rest * (a.out * rest - b.in * t);
}

}

float Curve::At(float time) const {
  if (keys.empty()) return 0;
  const float first = keys.front().time, last = keys.back().time;
  if (time < first) {
    time = Wrapped(time, first, last, before);
  } else if (time > last) {
    time = Wrapped(time, first, last, after);
  }
  const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
  if (next == keys.begin()) return keys.front().value;
  return next == keys.end() ? keys.back().value : Between(next[-1], *next, time);
}
