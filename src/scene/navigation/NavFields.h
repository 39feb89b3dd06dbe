#pragma once
#include "base/maths/TInt3.h"
#include "base/Parse.h"
#include "base/Text.h"

// Reads the fields of one line of a navigation mesh, in their order. Those after the last one are ignored.
template <class... T>
bool ReadNavFields(std::string_view line, std::string_view separators, T&... values) {
  const auto fields = text::SplitAny(line, separators);
  auto read = [next = fields.begin()]<class V>(V& value) mutable {
    std::optional<V> parsed;
    if constexpr (std::same_as<V, TInt3>) {
      parsed = TInt3::Parse(*next++);
    } else {
      parsed = text::Parse<V>(*next++);
    }
    value = parsed.value_or(V{});
    return parsed.has_value();
  };
  return fields.size() >= sizeof...(T) && (read(values) && ...);
}
