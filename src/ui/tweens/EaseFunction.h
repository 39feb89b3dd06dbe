#pragma once

// How a tween gets from its start to its end.
enum class EaseMethod {
  Linear, EaseIn, EaseOut, EaseInOut, BounceIn, BounceOut,
  QuadEaseOut, QuadEaseIn, QuadEaseInOut, QuadEaseOutIn,
  ExpoEaseOut, ExpoEaseIn, ExpoEaseInOut, ExpoEaseOutIn,
  CubicEaseOut, CubicEaseIn, CubicEaseInOut, CubicEaseOutIn,
  QuartEaseOut, QuartEaseIn, QuartEaseInOut, QuartEaseOutIn,
  QuintEaseOut, QuintEaseIn, QuintEaseInOut, QuintEaseOutIn,
  CircEaseOut, CircEaseIn, CircEaseInOut, CircEaseOutIn,
  SineEaseOut, SineEaseIn, SineEaseInOut, SineEaseOutIn,
  ElasticEaseOut, ElasticEaseIn, ElasticEaseInOut, ElasticEaseOutIn,
  BounceEaseOut, BounceEaseIn, BounceEaseInOut, BounceEaseOutIn,
  BackEaseOut, BackEaseIn, BackEaseInOut, BackEaseOutIn
};

namespace EaseFunction {
// Of the ten families, from QuadEaseOut on; progress unchanged for the first six, which tweens work out themselves.
float GetEaseProgress(EaseMethod method, float progress);
}
