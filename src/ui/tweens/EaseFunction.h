#pragma once

// How a tween gets from its start to its end.
enum class EaseMethod {
  Linear,
  EaseIn,
  EaseOut,
  EaseInOut,
  BounceIn,
  BounceOut,
  QuadEaseOut,
  QuadEaseIn,
  QuadEaseInOut,
  QuadEaseOutIn,
  ExpoEaseOut,
  ExpoEaseIn,
  ExpoEaseInOut,
  ExpoEaseOutIn,
  CubicEaseOut,
  CubicEaseIn,
  CubicEaseInOut,
  CubicEaseOutIn,
  QuartEaseOut,
  QuartEaseIn,
  QuartEaseInOut,
  QuartEaseOutIn,
  QuintEaseOut,
  QuintEaseIn,
  QuintEaseInOut,
  QuintEaseOutIn,
  CircEaseOut,
  CircEaseIn,
  CircEaseInOut,
  CircEaseOutIn,
  SineEaseOut,
  SineEaseIn,
  SineEaseInOut,
  SineEaseOutIn,
  ElasticEaseOut,
  ElasticEaseIn,
  ElasticEaseInOut,
  ElasticEaseOutIn,
  BounceEaseOut,
  BounceEaseIn,
  BounceEaseInOut,
  BounceEaseOutIn,
  BackEaseOut,
  BackEaseIn,
  BackEaseInOut,
  BackEaseOutIn
};

namespace EaseFunction {
// Of the ten families, from QuadEaseOut on; progress unchanged for the first six, which tweens work out themselves.
float GetEaseProgress(EaseMethod method, float progress);

// Each by its name too, at time `t` of `d`, from `b` by the change `c`: EaseFunction::QuadEaseOut(t, 0, 100, 2).
inline float Linear(float t, float b, float c, float d) { return c * t / d + b; }
#define EASE_CURVE(name) \
  inline float name(float t, float b, float c, float d) { return b + c * GetEaseProgress(EaseMethod::name, t / d); }
#define EASE_FAMILY(family) \
  EASE_CURVE(family##EaseOut) EASE_CURVE(family##EaseIn) EASE_CURVE(family##EaseInOut) EASE_CURVE(family##EaseOutIn)
// clang-format off
EASE_FAMILY(Quad) EASE_FAMILY(Expo) EASE_FAMILY(Cubic) EASE_FAMILY(Quart) EASE_FAMILY(Quint)
EASE_FAMILY(Circ) EASE_FAMILY(Sine) EASE_FAMILY(Elastic) EASE_FAMILY(Bounce) EASE_FAMILY(Back)
// clang-format on
#undef EASE_FAMILY
#undef EASE_CURVE
}
