#pragma once
#include <string>

// Puts a patch in force that a developer sends to the running client.
struct InjectFixManager {
  static bool LoadPatchBytes(int type,
                             const std::string& patch);  // false where it is refused; else throws what it does
};
