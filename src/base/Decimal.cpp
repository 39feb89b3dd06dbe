/*
 * Holds a number as text digits with the place of its point, so that rounding and scaling work on
 * the decimals as written. The constructors end in `Trim`, and so does a `RoundTo` that drops
 * digits, because the two writers take the digit count as free of trailing zeros.
 */
#include "base/Decimal.h"

#include <charconv>

namespace text {
Decimal::Decimal(double value, int precision) : negative(std::signbit(value)) {
  char buffer[32];
  auto end = std::to_chars(buffer, std::end(buffer), std::abs(value), std::chars_format::scientific, precision - 1).ptr;
  auto exponent = std::find(buffer, end, 'e');
  digits[0] = buffer[0];
  // Skips the point behind the first digit, which is there only for a `precision` of 2 or more.
  count = static_cast<int>(std::copy(buffer + 2, exponent, digits + 1) - digits);
  std::from_chars(exponent + (exponent[1] == '+' ? 2 : 1), end, point);
  ++point;
  Trim();
}

Decimal::Decimal(uint64_t value, bool negative) : negative(negative) {
  point = count = static_cast<int>(std::to_chars(digits, std::end(digits), value).ptr - digits);
  Trim();
}

void Decimal::Trim() {
  while (count > 0 && digits[count - 1] == '0') --count;
  // Zero loses its sign, so -0.001 rounded to two places reads 0 and not -0.
  if (count == 0) point = 0, negative = false;
}

void Decimal::RoundTo(int places) {
  int keep = point + places;
  if (keep >= count) return;
  // With 2.675 and two places `keep` is 3 and the digit there a 5, so 267 becomes 268.
  bool up = keep >= 0 && digits[keep] >= '5';
  count = std::max(keep, 0);
  if (up) {
    while (count > 0 && digits[count - 1] == '9') --count;
    if (count > 0) {
      ++digits[count - 1];
    } else {
      // All nines, or nothing kept: 9.99 to one place becomes a lone 1 with the point moved on,
      // 10.
      digits[0] = '1', count = 1, ++point;
    }
  }
  Trim();
}

void Decimal::Append(std::string& out, int minWhole, int minPlaces) const {
  if (negative) out += '-';
  for (int i = std::min(0, point - minWhole); i < point; ++i) out += At(i);
  int places = std::max(minPlaces, count - point);
  if (places <= 0) return;
  out += '.';
  for (int i = point; i < point + places; ++i) out += At(i);
}

void Decimal::AppendGeneral(std::string& out) const {
  if (point > -4 && point <= 15) return Append(out, 1, 0);
  if (negative) out += '-';
  out += digits[0];
  if (count > 1) out.append(".").append(digits + 1, count - 1);
  fmt::format_to(std::back_inserter(out), "E{:+03}", point - 1);
}
}
