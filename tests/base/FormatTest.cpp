/*
 * Compares formatted text with fixed expectations, covering numbers, enums, optionals and Any
 * values as well as malformed patterns. A table drives most of it, and the smaller tests below
 * look at rounding and at the way between enum values and their names.
 */
#include "base/Any.h"

#include <gtest/gtest.h>

namespace {
// The gap before 40 leaves values such as 7 without a name, and those are written as numbers.
enum class Colour { Red, Green, Blue = 40 };
enum class Wide : int { Far = 5000 };
enum Old { OldOne, OldTwo };

struct Case {
  std::string got, wanted;
};

TEST(Format, WritesWhatReadersExpect) {
  using text::Format;
  // Rounding goes by the decimal digits, halves away from zero: 2.675 gives 2.68 although the
  // nearest double lies slightly below it, and 0.125 as P0 gives 13%. A result that rounds to zero
  // loses its minus, so -0.001 becomes 0.00. Null, an empty optional and an empty Any write
  // nothing. One bad placeholder leaves the whole pattern untouched, even the parts that could
  // have been filled.
  const Case cases[] = {
      {Format("{1}/{0} {1}", 3, 5), "5/3 5"},
      {Format("{0:00}:{1:D2}", 7, -5), "07:-05"},
      {Format("{0:F2} {0:f0} {0:0.0} {0:0.#}", 2.675), "2.68 3 2.7 2.7"},
      {Format("{0:F1} {0:0.#} {0:.0}", 12), "12.0 12 12.0"},
      {Format("{0:0.00%} {0:P0}", 0.125f), "12.50% 13%"},
      {Format("{0:F0} {1:F2} {2:000.0}", 0.4, -0.001, -9.96), "0 0.00 -010.0"},
      {Format("{0} {1} {2}", 0.1f, 1234567.8f, 100.0), "0.1 1234568 100"},
      {Format("{0} {1} {2}", 1e20, 0.00001, 1.0 / 3), "1E+20 1E-05 0.333333333333333"},
      {Format("{0}{1}{2}|{3}", true, nullptr, false, std::optional<int>()), "TrueFalse|"},
      {Format("{0} {1}", INT64_MIN, UINT64_MAX), "-9223372036854775808 18446744073709551615"},
      {Format("{0:00000}", INT64_MIN), "-9223372036854775808"},
      {Format("{0} {1} {2} {3}", Colour::Blue, static_cast<Colour>(7), Wide::Far, OldTwo), "Blue 7 5000 1"},
      {Format("{{{0}}} {0:00}", "x"), "{x} x"},
      {Format("{0} {1} {2}", Any("a"), Any(2.5f), Any()), "a 2.5 "},
      // Broken ones stay as they are.
      {Format("{0} {1}", 1), "{0} {1}"},
      {Format("{0} {"), "{0} {"},
      {Format("a } {0}", 1), "a } {0}"},
      {Format("{-1} {x}", 1), "{-1} {x}"},
      {Format("{0:D2}", 1.5), "{0:D2}"},
      {Format("{0:Q}", 1), "{0:Q}"},
  };
  for (auto& [got, wanted] : cases) EXPECT_EQ(got, wanted);
}

TEST(Format, RoundsAsWritten) {
  EXPECT_EQ(text::Of(99.995, "F2"), "100.00");
  EXPECT_EQ(text::Of(0.5, "0"), "1");
  EXPECT_EQ(text::Of(0.05, "F1"), "0.1");
  // Rounding happens once: going through 0.05 first would end at 0.1.
  EXPECT_EQ(text::Of(0.049, "F1"), "0.0");
  EXPECT_EQ(text::Of(123456789, "F0"), "123456789");
}

TEST(EnumText, FindsNamesBothWays) {
  EXPECT_EQ(text::NameOf(Colour::Green), "Green");
  EXPECT_EQ(text::FindEnum<Colour>("Blue"), Colour::Blue);
  EXPECT_EQ(text::FindEnum<Colour>("blue"), std::nullopt);
}
}
