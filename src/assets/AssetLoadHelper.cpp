/*
 * Joins the reference counts of the asset manager with those of the object pool. A load takes its
 * asset reference at once but registers with the pool only when the asset has arrived, so
 * `unregistered` counts, per path, the pooled loads in between. Unloading uses that count to tell
 * which loads the pool has never heard of.
 */
#include "assets/AssetLoadHelper.h"

Routine AssetLoadHelper::LoadBundleObjectAsync(std::string resPath, OnResourceLoadBegin onBegin,
                                               OnResourceLoadComplete onComplete, AssetType assetType,
                                               OnResourceLoadFail onFail) {
  return Load(std::move(resPath), std::move(onBegin), std::move(onComplete), std::move(onFail), 5, NeedPool(assetType));
}

Routine AssetLoadHelper::LoadBundleObjectAsyncNoPool(std::string resPath, OnResourceLoadBegin onBegin,
                                                     OnResourceLoadComplete onComplete, OnResourceLoadFail onFail,
                                                     int prority) {
  return Load(std::move(resPath), std::move(onBegin), std::move(onComplete), std::move(onFail), prority, false);
}

Routine AssetLoadHelper::Load(std::string resPath, OnResourceLoadBegin onBegin, OnResourceLoadComplete onComplete,
                              OnResourceLoadFail onFail, int priority, bool isPooled) {
  auto& assets = AssetManager::Instance();
  onBegin(resPath);
  if (!assets.WillLoadAsset(resPath)) unregistered.erase(resPath);  // of loads that a clear ended
  if (!assets.LoadAsset(resPath, priority)) co_return onFail(resPath);
  // Counted only once the load is accepted; a refused one holds nothing that could be given back.
  if (isPooled) ++unregistered[resPath];
  co_await Until([&] { return assets.IsAssetLoaded(resPath) || !assets.WillLoadAsset(resPath); });
  // Neither callback is called in this case.
  if (!assets.IsAssetLoaded(resPath)) co_return;  // released meanwhile
  // Comes before `onComplete`, so that the callback can already spawn from the pool.
  if (isPooled) Register(resPath);
  if (assets.GetAsset(resPath)) {
    onComplete(resPath);
  } else {
    // The load is over but found nothing. Its reference is still held and has to be unloaded like
    // any other.
    onFail(resPath);
  }
}

// Unless this load was given back on its way while others of the same path go on.
void AssetLoadHelper::Register(const std::string& resPath) {
  // With two loads waiting and one given back, the first to arrive registers and the second finds
  // no entry left.
  const auto waiting = unregistered.find(resPath);
  if (waiting == unregistered.end()) return;
  if (--waiting->second == 0) unregistered.erase(waiting);
  GameObjectPoolManager::Instance().RegisterBundleObject(resPath, 1);
}

Node* AssetLoadHelper::SpawnBundleObject(const std::string& resPath) {
  return GameObjectPoolManager::Instance().SpawnBundleObject(resPath);
}

void AssetLoadHelper::UnspawnBundleObject(Node* object) { GameObjectPoolManager::Instance().Unspawn(object); }

void AssetLoadHelper::UnloadBundleObject(const std::string& resPath, AssetType assetType, int time) {
  if (NeedPool(assetType)) {
    int registered = time;
    if (const auto waiting = unregistered.find(resPath); waiting != unregistered.end()) {
      // Giving back 3 while 2 are still waiting takes those 2 off the count and unregisters 1 from
      // the pool; the asset manager below gets all 3.
      const int early = std::min(time, waiting->second);
      registered -= early;
      if ((waiting->second -= early) == 0) unregistered.erase(waiting);
    }
    if (registered > 0) GameObjectPoolManager::Instance().UnregisterBundleObject(resPath, registered);
  }
  AssetManager::Instance().UnloadAsset(resPath, time);
}

bool AssetLoadHelper::IsBundleObjectExistInPool(const std::string& resPath) const {
  return GameObjectPoolManager::Instance().IsBundlePoolContainsAsset(resPath);
}
