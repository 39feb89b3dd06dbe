#pragma once
#include <string_view>

#include "base/Errors.h"

// Replacing the client's own code while it runs, for which this build is not prepared.
inline bool IsPatchable() { return false; }
inline void ApplyPatch(std::string_view) { throw NotSupported("this build cannot be patched"); }
