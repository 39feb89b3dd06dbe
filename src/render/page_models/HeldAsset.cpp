/*
 * Takes a reference and a pool registration for one path, and Release gives back whichever of them
 * it holds.
 */
#include "render/page_models/HeldAsset.h"

#include "assets/AssetManager.h"
#include "assets/pools/GameObjectPoolManager.h"

bool HeldAsset::Request(const std::string& assetPath) {
  // Must come before path changes, because the pool is unregistered by the old path.
  Release();
  path = assetPath;
  if (reference.emplace(path).IsRefused()) reference.reset();
  return reference.has_value();
}

bool HeldAsset::IsLoaded() const { return reference && AssetManager::Instance().IsAssetLoaded(path); }

Node* HeldAsset::Spawn() {
  auto& pools = GameObjectPoolManager::Instance();
  if (!hasPool) pools.RegisterBundleObject(path);
  hasPool = pools.IsBundlePoolContainsAsset(path);
  return pools.SpawnBundleObject(path);
}

void HeldAsset::Release() {
  if (std::exchange(hasPool, false)) GameObjectPoolManager::Instance().UnregisterBundleObject(path);
  reference.reset();
}
