/*
 * Small conversions of text into what the engine or a page needs: escapes, widths, asset names,
 * colours and animator parameters. They work independently and keep no state; HexToColor alone
 * builds on another, uIntToColor.
 */
#include "data/common/Texts.h"

#include <charconv>

#include "base/Parse.h"
#include "base/Text.h"
#include "engine/animation/Animator.h"
#include "tables/CellFaults.h"

std::string CommonMethod::ConvertEscapeChars(std::string_view text) {
  return text::Replace(text::Replace(text::Replace(text, "\\n", "\n"), "\\r", "\r"), "\\t", "\t");
}

int CommonMethod::GetStrBytesLength(std::string_view text) {
  int length = 0;
  // Counts display bytes, not those of the encoding: "a中" is 1 + 2 = 3, and characters from
  // 0x10000 on count 4.
  for (const char32_t character : text::Characters(text)) length += character < 255 ? 1 : character < 0x10000 ? 2 : 4;
  return length;
}

std::string CommonMethod::UrlEncode(std::string_view text) {
  std::string encoded;
  for (size_t i = 0; i < text.size(); ++i) {
    const auto code = [&] { encoded += fmt::format("%{:02x}", static_cast<uint8_t>(text[i])); };
    if (static_cast<uint8_t>(text[i]) < 0x80) {
      encoded += text[i];
    } else {
      code();
      if (++i < text.size()) code();
    }
  }
  return encoded;
}

std::string_view CommonMethod::GetAssetNameFromAssetBundleName(std::string_view path) {
  // Without a slash rfind gives npos, and adding 1 wraps it to 0, so the whole path is kept.
  return path.substr(path.rfind('/') + 1);
}

Color CommonMethod::HexToColor(std::string_view hex) {
  if (hex.empty()) return Color::clear;
  const auto digits = text::Trim(hex);
  uint32_t value = 0;
  const auto [end, error] = std::from_chars(digits.begin(), digits.end(), value, 16);
  // Parsing stops quietly at the first character that is no digit, so the end is checked too;
  // otherwise "ff00zz" would pass as "ff00".
  if (error == std::errc() && end == digits.end()) return uIntToColor(value);
  BlameCell(hex, "is no colour");
  return Color::white;
}
Color CommonMethod::uIntToColor(uint32_t value) {
  // Red is the highest byte and alpha the lowest: FF8000FF is 255, 128, 0, 255.
  return Color32(value >> 24, value >> 16 & 0xFF, value >> 8 & 0xFF, value & 0xFF);
}

void CommonMethod::SetAnimatorParaments(Animator& animator, std::string_view args) {
  for (const auto entry : text::Split(args, ";")) {
    const auto parts = text::Split(entry, ",");
    // A trigger needs three parts, the other kinds four. Shorter entries are passed over without a
    // log, and the rest still apply.
    if (parts.size() < 3) continue;
    if (parts[0] == "trigger") animator.SetTrigger(parts[1]);
    if (parts.size() < 4) continue;
    const auto whole = text::Parse<int>(parts[2]);
    if (parts[0] == "int" && whole) animator.SetParameter(parts[1], static_cast<float>(*whole));
    if (parts[0] == "bool" && whole) animator.SetParameter(parts[1], *whole > 0);
    if (const auto real = text::Parse<float>(parts[2]); parts[0] == "float" && real) {
      animator.SetParameter(parts[1], *real);
    }
  }
}
