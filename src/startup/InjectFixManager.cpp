#include "startup/InjectFixManager.h"

#include "base/Log.h"
#include "engine/device/HotPatch.h"

bool InjectFixManager::LoadPatchBytes(int type, const std::string& patch) {
  if (!IsPatchable()) {
    Log::Warning("a patch of type {} with {} bytes is refused: this build cannot be patched", type, patch.size());
    return false;
  }
  NOT_BUILT("the check of a patch's signature");
  return false;
}
