#pragma once
#include <functional>

#include "local_servers/memory/PlayerFile.h"

namespace sample {
// What modes need to know of the player's fame, and give to it.
struct Honours {
  static constexpr Span span = ForNow;
  std::function<void(int titleId)> grant;
  std::function<int()> achieved;  // how many achievements
};
}
