#pragma once
#include <optional>
#include <string_view>
#include <tuple>
#include <vector>

#include "base/Parse.h"
#include "base/Text.h"

namespace cells {
template <class T>
std::optional<T> Read(std::string_view part) {
  if constexpr (std::is_same_v<T, std::string_view>) {
    return part;
  } else {
    return text::Parse<T>(part);
  }
}

template <class... T, size_t... I>
std::optional<std::tuple<T...>> Entry(const std::vector<std::string_view>& parts, std::index_sequence<I...>) {
  const std::tuple values(Read<T>(parts[I])...);
  if (!(std::get<I>(values) && ...)) return std::nullopt;
  return std::tuple<T...>(*std::get<I>(values)...);
}
}

// The lists that table cells hold, "1001,20010,5;4,0,1000", as `Cells<int, int, int>(cell)`. Entries of another length
// and those with a wrong number are left out.
template <class... T>
std::vector<std::tuple<T...>> Cells(std::string_view text) {
  std::vector<std::tuple<T...>> entries;
  for (const auto piece : text::Split(text, ";")) {
    const auto parts = text::Split(piece, ",");
    if (parts.size() != sizeof...(T)) continue;
    if (const auto entry = cells::Entry<T...>(parts, std::index_sequence_for<T...>())) entries.push_back(*entry);
  }
  return entries;
}

// The numbers of "3,7,12"; what is none is left out.
template <class T = int>
std::vector<T> Numbers(std::string_view text, std::string_view separator = ",") {
  std::vector<T> numbers;
  for (const auto part : text::Split(text, separator)) {
    if (const auto number = text::Parse<T>(part)) numbers.push_back(*number);
  }
  return numbers;
}
