#include "startup/patches/InjectFixManager.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "engine/device/HotPatch.h"
#include "startup/patches/SignedBytes.h"

bool InjectFixManager::LoadPatchBytes(int type, const std::string& patch) {
  Log::Info("patchBytesSize:{} type:{} , loading Assembly.patch ...", patch.size(), type);
  if (!TheHotPatch().IsPatchable()) {
    Log::Warning("app not injected!");
    return false;
  }
  const auto checked = SignedBytes(patch);
  if (!checked) {
    Log::Error("a patch of type {} with {} bytes is not signed by the publisher", type, patch.size());
    return false;
  }
  const double start = TheClock().Real();
  TheHotPatch().apply(*checked);
  Log::Info("patch Assembly-Plano.patch, using {:.0f} ms", (TheClock().Real() - start) * 1000);
  return true;
}
