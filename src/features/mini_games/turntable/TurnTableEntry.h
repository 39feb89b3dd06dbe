#pragma once
#include "base/Find.h"
#include "base/Text.h"

// Of a list in which each kind of wheel has its own entry.
inline std::string_view EntryOf(std::string_view list, int turnTableType) {
  const auto entries = text::Split(list, "|");
  const auto* entry = At(entries, turnTableType);
  return entry ? text::Trim(*entry) : std::string_view();
}
