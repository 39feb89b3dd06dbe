/*
 * The parts of the space vector that need text, roots or floating point. Results go back to whole
 * thousandths at the end of each calculation, and lengths are taken from 64-bit sums of squares.
 */
#include "base/maths/TInt3.h"

#include "base/Parse.h"
#include "base/Text.h"

using IntMath::RoundToInt;

std::string TInt3::ToString() const { return fmt::format("( {}, {}, {})", x, y, z); }
std::string TInt3::Seriealize() const { return fmt::format("{},{},{}", x, y, z); }

std::optional<TInt3> TInt3::Parse(std::string_view text) {
  const auto parts = text::Split(text, ",");
  if (parts.size() < 3) return {};
  const auto x = text::Parse<int>(parts[0]), y = text::Parse<int>(parts[1]), z = text::Parse<int>(parts[2]);
  // One unreadable part rejects the whole text, while parts after the third are ignored.
  if (!x || !y || !z) return {};
  return TInt3(*x, *y, *z);
}

TInt3 TInt3::operator*(double f) const { return {RoundToInt(x * f), RoundToInt(y * f), RoundToInt(z * f)}; }
TInt3 TInt3::operator*(const Vec3& v) const { return {RoundToInt(x * v.x), RoundToInt(y * v.y), RoundToInt(z * v.z)}; }
TInt3 TInt3::operator/(float f) const { return {RoundToInt(x / f), RoundToInt(y / f), RoundToInt(z / f)}; }

TInt3 TInt3::Cross(const TInt3& a, const TInt3& b) {
  // A product of two thousandths is in millionths, so it is divided by 1000 once: `right` by `up`
  // gives 1000000, then 1000, which is `forward`.
  const auto rescaled = [](TInt2 u, TInt2 v) { return IntMath::Scale(TInt2::DetLong(u, v), 1, IntMath::Precision); };
  return {rescaled({a.y, a.z}, {b.y, b.z}), rescaled({a.z, a.x}, {b.z, b.x}), rescaled({a.x, a.y}, {b.x, b.y})};
}

TInt3& TInt3::NormalizeTo(int length) {
  // Two more digits keep the root of a short vector exact enough; a very long one has no room for them.
  const int finer = sqrMagnitude() < 4e14 ? 100 : 1;
  // Below the bound a component is under 20000000, so a hundredfold fits an int and the squares
  // total less than 4e18, within 64 bits.
  const int64_t size = IntMath::SqrtLong((*this * finer).sqrMagnitudeLong());
  // The factor stands in both terms and cancels: (3, 4, 0) to 1000 is 100000 / 500, giving (600,
  // 800, 0).
  return *this = *this * TFraction(int64_t{finer} * length, size);
}

TInt3 TInt3::MoveTowards(const TInt3& from, const TInt3& to, int step) {
  TInt3 way = to - from;
  // Arrival returns `to` itself, so steps neither overshoot nor leave a remainder; equal places
  // always end here too.
  return int64_t{step} * step >= way.sqrMagnitudeLong() ? to : from + way.NormalizeTo(step);
}

float TInt3::Angle(const TInt3& a, const TInt3& b) {
  // The magnitudes are rounded down, so the quotient can pass 1: (1, 1, 0) with itself gives 2 /
  // (1 * 1), hence the clamp.
  const double cosine = static_cast<double>(DotLong(a, b)) / (static_cast<double>(a.magnitude()) * b.magnitude());
  return static_cast<float>(std::acos(std::clamp(cosine, -1.0, 1.0)));
}

TInt3 TInt3::Lerp(const TInt3& a, const TInt3& b, float f) { return a * (1 - f) + b * f; }
