#include "ui/widgets/AssetAutoReleasePool.h"

#include "assets/AssetManager.h"

static Class<AssetAutoReleasePoolComponent> assetAutoReleasePoolEntry{"AssetAutoReleasePoolComponent"};

void AssetAutoReleasePool::RegisterReference(const std::string& bundleName) {
  assets = &AssetManager::Instance();
  ++needReleaseBundle[bundleName];
}

void AssetAutoReleasePool::UnRegisterReference(const std::string& bundleName) {
  const auto held = needReleaseBundle.find(bundleName);
  if (held != needReleaseBundle.end() && --held->second == 0) needReleaseBundle.erase(held);
}

void AssetAutoReleasePool::Release() {
  const auto held = std::exchange(needReleaseBundle, {});
  if (!assets) return;
  for (const auto& [path, count] : held) assets->UnloadAsset(path, count);
}

template ClassInfo& ClassInfo::Of<AssetAutoReleasePoolComponent>();
