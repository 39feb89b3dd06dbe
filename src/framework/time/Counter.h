#pragma once
#include <algorithm>
#include <limits>

// Counts toward a total, which may be infinite.
class Counter {
 public:
  explicit Counter(float total = 0) { Redefine(total); }

  float Current() const { return current; }
  float Total() const { return total; }

  void Redefine(float value) {  // a negative one stands for infinity
    current = 0;
    total = value < 0 ? infinity : value;
  }
  void Reset() { current = 0; }
  void TurnBack() { current -= total; }  // a lap; what went beyond it stays
  void Zero() { current = total = 0; }
  void Infinity() { Redefine(-1); }
  void Exceed() { current = total; }
  bool Increase(float delta) {
    current += delta;
    return IsExceed();
  }

  bool IsZero() const { return total == 0; }
  bool IsInfinity() const { return total == infinity; }
  bool IsFinity() const { return total < infinity; }
  bool IsPositiveFinity() const { return 0 < total && total < infinity; }
  bool IsExceed() const { return current >= total; }
  bool IsNotExceed() const { return current < total; }

  float CurrentNormalized() const { return IsPositiveFinity() ? std::min(total, current) / total : 1; }
  float Remain() const { return IsPositiveFinity() ? std::max(0.f, total - current) : 0; }
  float RemainNormalized() const { return IsPositiveFinity() ? Remain() / total : 0; }

 private:
  static constexpr float infinity = std::numeric_limits<float>::infinity();
  float current = 0, total = 0;
};
