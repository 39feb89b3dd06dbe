#pragma once
#include "engine/routines/Routine.h"

#include <string_view>

// Puts the patches among the resources in force. Nobody waits for it.
struct InjectFixTools {
  static Routine LoadPatchBytes();  // for something to run that lives long
  static void LoadBytes(std::string_view patch);
};
