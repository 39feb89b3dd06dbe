/*
 * Converts colours from and to hex text; the text read starts with `#`, the text written does not.
 */
#include "base/maths/Color.h"

#include <charconv>

std::optional<Color32> ParseColor(std::string_view text) {
  if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return {};
  std::uint32_t bits = 0;
  const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
  // from_chars stops at the first character that is no hex digit, so "#12345G" fails on `end`.
  if (error != std::errc() || end != text.data() + text.size()) return {};
  // Without alpha digits the colour is opaque: 0x102030 becomes 0x102030FF.
  if (text.size() == 7) bits = bits << 8 | 0xFF;
  return Color32(bits >> 24, bits >> 16 & 0xFF, bits >> 8 & 0xFF, bits & 0xFF);
}

std::string ToHex(const Color32& c) { return fmt::format("{:02X}{:02X}{:02X}{:02X}", c.r, c.g, c.b, c.a); }
