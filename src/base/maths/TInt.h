#pragma once
#include "base/Numbers.h"

// Positions that are stored, sent or searched are whole thousandths of a scene unit, so that every machine agrees on
// which side of an edge they lie.
namespace IntMath {
constexpr int Precision = 1000;
constexpr float FloatPrecision = 1000.f, PrecisionFactor = 0.001f;

inline int RoundToInt(double value) { return ToInt(Round(value)); }  // halves go to the even neighbour
inline int Fix(float value) { return RoundToInt(value * FloatPrecision); }
constexpr float Unfix(int value) { return static_cast<float>(value) * PrecisionFactor; }

// Halves go away from zero; a divisor of 0 gives 0.
constexpr int64_t Divide(int64_t a, int64_t b) {
  if (b == 0 || b == -1) return a * b;
  return (a + ((a < 0) == (b < 0) ? b / 2 : -(b / 2))) / b;
}
constexpr int Divide(int a, int b) { return static_cast<int>(Divide(int64_t{a}, int64_t{b})); }
constexpr int Scale(int64_t a, int64_t m, int64_t b) { return static_cast<int>(Divide(a * m, b)); }

// The floor of the root, exactly: the processor's is off by at most one.
inline uint32_t Sqrt64(uint64_t a) {
  const auto root = static_cast<uint64_t>(std::min(std::sqrt(static_cast<double>(a)), 4294967295.0));
  if (root * root > a) return static_cast<uint32_t>(root - 1);
  return static_cast<uint32_t>(a - root * root > 2 * root ? root + 1 : root);
}
inline uint32_t Sqrt32(uint32_t a) { return Sqrt64(a); }
inline int64_t SqrtLong(int64_t a) { return a < 1 ? 0 : Sqrt64(static_cast<uint64_t>(a)); }
inline int Sqrt(int64_t a) { return static_cast<int>(SqrtLong(a)); }
}

struct TInt {
  int i = 0;

  constexpr TInt() = default;
  constexpr TInt(int steps) : i(steps) {}
  explicit TInt(float units) : i(IntMath::Fix(units)) {}
  static int Parse(float units) { return IntMath::Fix(units); }

  constexpr float scalar() const { return IntMath::Unfix(i); }
  constexpr explicit operator float() const { return scalar(); }
  constexpr explicit operator int64_t() const { return i; }
  std::string ToString() const { return fmt::format("{}", scalar()); }

  constexpr bool operator==(const TInt&) const = default;
  constexpr TInt operator+(TInt other) const { return i + other.i; }
  constexpr TInt operator-(TInt other) const { return i - other.i; }
  static constexpr TInt Min(TInt a, TInt b) { return std::min(a.i, b.i); }
  static constexpr TInt Max(TInt a, TInt b) { return std::max(a.i, b.i); }
};
