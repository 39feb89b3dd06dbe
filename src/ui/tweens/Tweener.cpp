#include "ui/tweens/Tweener.h"

#include "base/Clock.h"

namespace {
constexpr float halfTurn = 3.14159265f;
const Curve straight;

// The usual bounce, with break points that are cut off a little earlier.
float Bounce(float x) {
  struct Part {
    float until, middle, height;
  };
  static constexpr Part parts[] = {{0.363636f, 0, 0},
                                   {0.727272f, 0.545454f, 0.75f},
                                   {0.90909f, 0.818181f, 0.9375f},
                                   {INFINITY, 0.9545454f, 0.984375f}};
  for (const auto& [until, middle, height] : parts) {
    if (x < until) return 7.5625f * (x - middle) * (x - middle) + height;
  }
  return 1;
}

float EaseInOut(float v, bool steeper) {
  v -= std::sin(2 * halfTurn * v) / (2 * halfTurn);
  if (!steeper) return v;
  const float w = 2 * v - 1, rest = 1 - std::abs(w);
  return std::copysign(1 - rest * rest, w) / 2 + 0.5f;
}
}

float Tweener::AmountPerDelta() {
  if (lastDuration != duration) {
    lastDuration = duration;
    amountPerDelta = std::copysign(lastDuration > 0 ? 1 / lastDuration : 1000, amountPerDelta);
  }
  return amountPerDelta;
}

void Tweener::Restart(float newDuration, float newDelay, Method newMethod, Style newStyle) {
  isStarted = false;
  duration = newDuration;
  delay = newDelay;
  method = newMethod;
  style = newStyle;
  animationCurve.Change() = straight;
  OnRestart();
  factor = 0;
  amountPerDelta = std::abs(AmountPerDelta());
  SetEnabled(true);
}

void Tweener::SkipIfInstant() {
  if (duration > 0) return;
  Sample(1, true);
  SetEnabled(false);
}

void Tweener::SetDirection(bool forward) { amountPerDelta = std::abs(AmountPerDelta()) * (forward ? 1 : -1); }

void Tweener::Play(bool forward) {
  SetDirection(forward);
  SetEnabled(true);
  Step();
}

void Tweener::Toggle() {
  amountPerDelta = factor > 0 ? -AmountPerDelta() : std::abs(AmountPerDelta());
  SetEnabled(true);
}

void Tweener::ResetToBeginning() {
  isStarted = false;
  factor = AmountPerDelta() < 0 ? 1 : 0;
  Sample(factor, false);
}

void Tweener::Step() {
  const Clock& clock = TheClock();
  const double now = ignoreTimeScale ? clock.unscaledTime : clock.time;
  if (!isStarted) {
    isStarted = true;
    startTime = now + delay;
  }
  if (now < startTime) return;
  factor += AmountPerDelta() * (ignoreTimeScale ? clock.unscaledDelta : clock.delta);
  if (style == Style::Once) {
    if (duration == 0 || factor > 1 || factor < 0) return Finish();
  } else {
    Turn();
  }
  Sample(factor, false);
}

void Tweener::Turn() {
  if (style == Style::Loop) {
    if (factor > 1) factor -= std::floor(factor);
  } else if (factor > 1) {
    factor = 1 - (factor - std::floor(factor));
    amountPerDelta = -amountPerDelta;
  } else if (factor < 0) {
    factor = -factor - std::floor(-factor);
    amountPerDelta = -amountPerDelta;
  }
}

void Tweener::Finish() {
  factor = duration == 0 ? amountPerDelta > 0 : Clamp01(factor);  // also in a frame in which no time passes
  Sample(factor, true);
  SetEnabled(false);
  OnFinished();
}

float Tweener::Eased(float v) const {
  switch (method) {
    case Method::Linear: return v;
    case Method::EaseIn: v = 1 - std::sin(halfTurn / 2 * (1 - v)); return steeperCurves ? v * v : v;
    case Method::EaseOut: v = std::sin(halfTurn / 2 * v); return steeperCurves ? 1 - (1 - v) * (1 - v) : v;
    case Method::EaseInOut: return EaseInOut(v, steeperCurves);
    case Method::BounceIn: return Bounce(v);
    case Method::BounceOut: return 1 - Bounce(1 - v);
    default: return EaseFunction::GetEaseProgress(method, v);
  }
}

void Tweener::Sample(float at, bool isFinished) {
  const float eased = Eased(Clamp01(at));
  OnUpdate(*animationCurve == straight ? eased : animationCurve->At(eased), isFinished);  // a curve cuts overshoots off
}
