#include "startup/patches/InjectFixTools.h"

#include "assets/AssetLoadHelper.h"
#include "base/Clock.h"
#include "base/Log.h"
#include "engine/bundles/TextAsset.h"
#include "engine/device/HotPatch.h"
#include "startup/patches/SignedBytes.h"
#include "tables/TableConfig.h"

Routine InjectFixTools::LoadPatchBytes() {
  if (TableConfig::InjectPatchOpen == 0) co_return;
  Log::Info("<color=yellow>loading patches</color>");
  if (!TheHotPatch().IsPatchable()) {
    Log::Warning("app not injected!");
    co_return;
  }
  auto& helper = AssetLoadHelper::Instance();
  for (const std::string name : {"Assembly-Plano_patch", "Assembly-Plano-firstpass_patch"}) {
    const auto path = AssetLoadHelper::dllResfix + name;
    if (!AssetManager::Instance().IsAssetExist(path)) continue;
    co_await helper.LoadBundleObjectAsync(path, {}, {}, AssetType::Text);
    const auto loaded = helper.SpawnBundleObject<TextAsset>(path);
    if (!loaded) continue;
    if (const auto patch = SignedBytes(loaded->bytes)) {
      LoadBytes(*patch);
    } else {
      Log::Error("{} is not signed by the publisher", path);
    }
  }
}

void InjectFixTools::LoadBytes(std::string_view patch) {
  Log::Info("patchBytesSize:{}, loading Assembly.patch ...", patch.size());
  const double start = TheClock().Real();
  try {
    TheHotPatch().apply(patch);
  } catch (const std::exception& error) {
    Log::Info("{}", error.what());
  }
  Log::Info("patch Assembly, using {:.0f} ms", (TheClock().Real() - start) * 1000);
}
