#pragma once
#include <fmt/format.h>

#include "base/Text.h"

// A name as posters write it, its first letter larger than the others.
inline std::string BigInitial(std::string_view name) {
  return fmt::format("<size=32>{}</size><size=26>{}</size>", text::Cut(name, 0, 1), text::Cut(name, 1));
}
