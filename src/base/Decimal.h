#pragma once
#include <cstdint>
#include <string>

namespace text {
// A number as its decimal digits, so that 2.675 rounds to 2.68 as a reader expects and not by its binary value.
class Decimal {
 public:
  Decimal(double value, int precision);
  Decimal(uint64_t value, bool negative);

  void Scale(int tens) { point += tens; }
  void RoundTo(int places);
  void Append(std::string& out, int minWhole, int minPlaces) const;
  void AppendGeneral(std::string& out) const;

 private:
  int count = 0;  // digits without trailing zeros; none is zero
  int point = 0;  // how many of them stand before the point
  bool negative = false;
  char digits[24];

  void Trim();
  char At(int index) const { return index >= 0 && index < count ? digits[index] : '0'; }
};
}
