#pragma once
#include "tables/TableTextBlo.h"

// The text of a key with its value, for texts that have a place for it in some tables, and stand before it in others.
inline std::string TextWithValue(std::string_view key, const text::Argument& value) {
  const std::string words = T(key), filled = text::FormatList(words, {&value, 1});
  return filled == words ? words + text::Of(value) : filled;
}
