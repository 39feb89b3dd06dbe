#pragma once
#include <functional>
#include <string_view>

#include "base/The.h"

// Replacing the client's own code while it runs. A build that is prepared for it says how; this one is not.
struct HotPatch {
  std::function<void(std::string_view patch)> apply;  // throws for a patch that does not fit
  bool IsPatchable() const { return apply != nullptr; }
};

inline HotPatch& TheHotPatch() { return The<HotPatch>(); }
