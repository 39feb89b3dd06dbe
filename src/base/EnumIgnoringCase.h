#pragma once
#include "base/EnumText.h"
#include "base/Parse.h"
#include "base/Text.h"

namespace text {
// For what people write by hand: a value by its name in any case, or by its number.
template <class E>
std::optional<E> ParseIgnoringCase(std::string_view text) {
  for (const auto& named : EnumNames<E>()) {
    if (SameIgnoringCase(named.name, text) || Parse<int64_t>(text) == named.value) return static_cast<E>(named.value);
  }
  return std::nullopt;
}
}
