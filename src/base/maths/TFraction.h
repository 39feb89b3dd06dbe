/*
 * Carries ratios of 64-bit integers through arithmetic and comparison without rounding, until a
 * caller asks for an int or a float. Sums and products only multiply out, so both sides grow with
 * every step and must stay within 64 bits. Either side may be negative, which is why the sign
 * tests and the comparison look at both.
 */
#pragma once
#include "base/maths/TInt.h"

// An exact ratio. It is never reduced by itself: `strip` keeps long chains of sums from overflowing.
struct TFraction {
  int64_t numerator = 0, denominator = 1;

  constexpr TFraction() = default;
  constexpr TFraction(int64_t numerator, int64_t denominator) : numerator(numerator), denominator(denominator) {}
  static const TFraction zero, one, pi, twoPi;

  constexpr int roundInt() const { return static_cast<int>(IntMath::Divide(numerator, denominator)); }
  // Cuts towards 0, unlike roundInt: 7/2 gives 3 and -7/2 gives -3.
  constexpr int integer() const {
    // Dividing by 0, or the lowest int64 by -1, is undefined in C++, so both are left to Divide.
    // By -1 the quotient is whole, and rounding changes nothing.
    return denominator == 0 || denominator == -1 ? roundInt() : static_cast<int>(numerator / denominator);
  }
  float single() const { return static_cast<float>(static_cast<double>(numerator) / static_cast<double>(denominator)); }
  std::string ToString() const { return fmt::format("{}", single()); }

  constexpr bool IsZero() const { return numerator == 0; }
  constexpr bool IsPositive() const { return !IsZero() && (numerator > 0) == (denominator > 0); }
  constexpr bool IsNegative() const { return !IsZero() && !IsPositive(); }
  constexpr TFraction Inverse() const { return {denominator, numerator}; }

  constexpr void strip() {
    // Two positive sides are halved together until one fits into 24 bits. Low bits get lost, so
    // the ratio may shift slightly, but neither side falls below 0x800000 by this and so neither
    // becomes 0.
    constexpr int64_t mask = std::numeric_limits<int64_t>::max(), upper = 0xFFFFFF;
    // Shifting never brings a negative number below -1, so two negative ones must stop by their size.
    if (numerator < 0 && denominator < 0) *this = {-numerator, -denominator};
    while ((numerator & mask) > upper && (denominator & mask) > upper) numerator >>= 1, denominator >>= 1;
  }

  constexpr std::weak_ordering operator<=>(const TFraction& other) const {
    const int64_t left = numerator * other.denominator, right = denominator * other.numerator;
    // Multiplying out by denominators of different sign turns the order round: 1/-2 and 1/3 give 3
    // and -2, so the sides are swapped to say less.
    return (denominator > 0) == (other.denominator > 0) ? left <=> right : right <=> left;
  }
  // Compares values, not fields: 1/2 equals 2/4.
  constexpr bool operator==(const TFraction& other) const { return *this <=> other == 0; }
  constexpr std::weak_ordering operator<=>(int64_t n) const { return *this <=> TFraction(n, 1); }
  constexpr bool operator==(int64_t n) const { return *this <=> n == 0; }

  constexpr TFraction operator-() const { return {-numerator, denominator}; }
  constexpr TFraction operator+(const TFraction& other) const {
    // No common denominator is looked for: 1/2 + 1/2 is 4/4.
    return {numerator * other.denominator + denominator * other.numerator, denominator * other.denominator};
  }
  constexpr TFraction operator-(const TFraction& other) const { return *this + -other; }
  constexpr TFraction operator+(int64_t n) const { return {numerator + denominator * n, denominator}; }
  constexpr TFraction operator-(int64_t n) const { return *this + -n; }
  constexpr TFraction operator*(int64_t n) const { return {numerator * n, denominator}; }
  constexpr TFraction operator/(int64_t n) const { return {numerator, denominator * n}; }
  // The order of the operands matters: an int on the left gives an int at once, while a fraction
  // on the left stays a fraction, so TFraction(1, 2) * 3 is 3/2.
  friend constexpr int operator*(int n, const TFraction& f) { return IntMath::Scale(n, f.numerator, f.denominator); }
};

inline constexpr TFraction TFraction::zero{0, 1}, TFraction::one{1, 1};
// Rounded to four decimals, so angles built on these are close, not exact.
inline constexpr TFraction TFraction::pi{31416, 10000}, TFraction::twoPi{62832, 10000};
