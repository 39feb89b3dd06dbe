#pragma once
#include <string>

// Puts patches of the client's own code in force, once it knows who made them.
class InjectFixManager {
 public:
  static bool LoadPatchBytes(int type, const std::string& patch);  // false where the patch is refused
};
