/*
 * Reads numbers with `std::from_chars`, which ignores the locale and tells where it stopped. Each
 * `Parse` for a number hands over to `ParseWhole` or `ParseReal`; both trim first and give none
 * unless the number reaches the end of the text. Truth values are compared as words.
 */
#include "base/Parse.h"

#include "base/Text.h"

#include <charconv>

namespace text {
namespace {
std::string_view Unsigned(std::string_view text) {  // from_chars knows "-" but not "+"
  text = Trim(text);
  // "+5" becomes "5". "+-5" keeps its plus, which `from_chars` then refuses; without the check for
  // a minus it would pass as -5.
  if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
  return text;
}

template <class T>
std::optional<T> ParseWhole(std::string_view text) {
  text = Unsigned(text);
  T value{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  // Empty text is an error, as is "-1" for an unsigned type; "300" does not fit an `int8_t`; "12a"
  // stops before the "a".
  if (error != std::errc() || end != text.data() + text.size()) return {};
  return value;
}

template <class T>
std::optional<T> ParseReal(std::string_view text) {
  text = Unsigned(text);
  if (text.find_first_not_of("0123456789+-.eE") != std::string_view::npos) return {};  // "inf" and "nan"
  T value{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (end != text.data() + text.size()) return {};
  if (error == std::errc()) return value;
  // `from_chars` reports too big and too small alike. The text was read to its end, so a minus
  // after the first character belongs to the exponent: "1e-999" gives 0, "1e999" none.
  bool tooSmall = error == std::errc::result_out_of_range && text.find_first_of("eE") != std::string_view::npos &&
                  text.find('-', 1) != std::string_view::npos;
  return tooSmall ? std::optional(T{}) : std::nullopt;
}
}

template <>
std::optional<int8_t> Parse(std::string_view text) {
  return ParseWhole<int8_t>(text);
}
template <>
std::optional<int16_t> Parse(std::string_view text) {
  return ParseWhole<int16_t>(text);
}
template <>
std::optional<int32_t> Parse(std::string_view text) {
  return ParseWhole<int32_t>(text);
}
template <>
std::optional<int64_t> Parse(std::string_view text) {
  return ParseWhole<int64_t>(text);
}
template <>
std::optional<uint8_t> Parse(std::string_view text) {
  return ParseWhole<uint8_t>(text);
}
template <>
std::optional<uint16_t> Parse(std::string_view text) {
  return ParseWhole<uint16_t>(text);
}
template <>
std::optional<uint32_t> Parse(std::string_view text) {
  return ParseWhole<uint32_t>(text);
}
template <>
std::optional<uint64_t> Parse(std::string_view text) {
  return ParseWhole<uint64_t>(text);
}
template <>
std::optional<float> Parse(std::string_view text) {
  return ParseReal<float>(text);
}
template <>
std::optional<double> Parse(std::string_view text) {
  return ParseReal<double>(text);
}

template <>
std::optional<bool> Parse(std::string_view text) {
  // Only the two words count; "1" and "0" give none.
  text = Trim(text);
  if (SameIgnoringCase(text, "true")) return true;
  if (SameIgnoringCase(text, "false")) return false;
  return {};
}
}
