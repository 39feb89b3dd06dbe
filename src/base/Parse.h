#pragma once
#include "base/EnumText.h"

namespace text {
// The whole text as a number: blanks around it and one sign are fine; anything else, and what the type cannot hold,
// is none. Never depends on the locale.
template <class T>
std::optional<T> Parse(std::string_view text) = delete;

template <>
std::optional<int8_t> Parse(std::string_view text);
template <>
std::optional<int16_t> Parse(std::string_view text);
template <>
std::optional<int32_t> Parse(std::string_view text);
template <>
std::optional<int64_t> Parse(std::string_view text);
template <>
std::optional<uint8_t> Parse(std::string_view text);
template <>
std::optional<uint16_t> Parse(std::string_view text);
template <>
std::optional<uint32_t> Parse(std::string_view text);
template <>
std::optional<uint64_t> Parse(std::string_view text);
template <>
std::optional<float> Parse(std::string_view text);
template <>
std::optional<double> Parse(std::string_view text);
template <>
std::optional<bool> Parse(std::string_view text);  // "true" and "false", in any case

template <class E>
  requires std::is_enum_v<E>
std::optional<E> Parse(std::string_view text) {  // by name or by number
  if (auto named = FindEnum<E>(text)) return named;
  auto number = Parse<std::underlying_type_t<E>>(text);
  return number ? std::optional(static_cast<E>(*number)) : std::nullopt;
}

template <class T>
T ParseOr(std::string_view text, T fallback) {
  return Parse<T>(text).value_or(fallback);
}
}
