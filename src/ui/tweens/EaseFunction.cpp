#include "ui/tweens/EaseFunction.h"

namespace {
constexpr float pi = 3.14159265f;
using Ease = float (*)(float);

template <int Power>
float In(float t) {
  float result = t;
  for (int i = 1; i < Power; ++i) result *= t;
  return result;
}
template <int Power>
float Out(float t) {
  return 1 - In<Power>(1 - t);
}

float ExpoIn(float t) { return t == 0 ? 0 : std::exp2(10 * (t - 1)); }
float ExpoOut(float t) { return t == 1 ? 1 : 1 - std::exp2(-10 * t); }
float CircIn(float t) { return 1 - std::sqrt(1 - t * t); }
float CircOut(float t) { return std::sqrt(1 - (t - 1) * (t - 1)); }
float SineIn(float t) { return 1 - std::cos(t * pi / 2); }
float SineOut(float t) { return std::sin(t * pi / 2); }

float Wave(float t, float period) { return std::sin((t - period / 4) * 2 * pi / period); }
float ElasticIn(float t) { return t == 1 ? 1 : -std::exp2(10 * (t - 1)) * Wave(t - 1, 0.3f); }
float ElasticOut(float t) { return t == 1 ? 1 : std::exp2(-10 * t) * Wave(t, 0.3f) + 1; }
float ElasticInOut(float t) {
  if (t == 1) return 1;
  const float a = 2 * t - 1;
  return a < 0 ? -0.5f * std::exp2(10 * a) * Wave(a, 0.45f) : 0.5f * std::exp2(-10 * a) * Wave(a, 0.45f) + 1;
}

float BounceOut(float t) {
  struct Bounce {
    float until, middle, height;
  };
  static constexpr Bounce bounces[] = {
      {1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {INFINITY, 2.625f, 0.984375f}};
  for (const auto& [until, middle, height] : bounces) {
    const float x = t - middle / 2.75f;
    if (t < until / 2.75f) return 7.5625f * x * x + height;
  }
  return 1;
}
float BounceIn(float t) { return 1 - BounceOut(1 - t); }

template <int Thousandths>  // of the usual overshoot
float BackIn(float t) {
  constexpr float s = 1.70158f * Thousandths / 1000;
  return t * t * ((s + 1) * t - s);
}
template <int Thousandths>
float BackOut(float t) {
  return 1 - BackIn<Thousandths>(1 - t);
}

float Joined(Ease first, Ease second, float t) { return t < 0.5f ? first(2 * t) / 2 : second(2 * t - 1) / 2 + 0.5f; }
float BackInOut(float t) { return Joined(BackIn<1525>, BackOut<1525>, t); }
float SineInOut(float t) { return Joined(SineOut, SineIn, t); }  // slow in the middle, unlike its kin

struct Family {
  Ease out, in, inOut = nullptr;  // else made of the two
};
constexpr Family families[] = {{Out<2>, In<2>},
                               {ExpoOut, ExpoIn},
                               {Out<3>, In<3>},
                               {Out<4>, In<4>},
                               {Out<5>, In<5>},
                               {CircOut, CircIn},
                               {SineOut, SineIn, SineInOut},
                               {ElasticOut, ElasticIn, ElasticInOut},
                               {BounceOut, BounceIn},
                               {BackOut<1000>, BackIn<1000>, BackInOut}};
}

float EaseFunction::GetEaseProgress(EaseMethod method, float progress) {
  const int place = static_cast<int>(method) - static_cast<int>(EaseMethod::QuadEaseOut);
  if (place < 0 || place / 4 >= static_cast<int>(std::size(families))) return progress;
  const Family& family = families[place / 4];
  switch (place % 4) {
    case 0: return family.out(progress);
    case 1: return family.in(progress);
    case 2: return family.inOut ? family.inOut(progress) : Joined(family.in, family.out, progress);
    default: return Joined(family.out, family.in, progress);
  }
}
