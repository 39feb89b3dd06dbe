#pragma once
#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "assets/pools/GameObjectPoolManager.h"
#include "framework/core/Singleton_Plano.h"

using OnResourceLoadBegin = Callback<void(const std::string& resPath)>;
using OnResourceLoadComplete = Callback<void(const std::string& resPath)>;
using OnResourceLoadFail = Callback<void(const std::string& resPath)>;

// Loads resources and shows them: templates as copies from a pool, everything else as the loaded object itself.
//   co_await helper.LoadBundleObjectAsync(path);
//   Node* model = helper.SpawnBundleObject(path);
//   ... helper.UnspawnBundleObject(model); helper.UnloadBundleObject(path);
class AssetLoadHelper : public Singleton_Plano<AssetLoadHelper>, public AssetPrefixes {
 public:
  // For the caller to run. Holds a reference from its begin on, unless it is refused, until `UnloadBundleObject`.
  Routine LoadBundleObjectAsync(std::string resPath, OnResourceLoadBegin onBegin = {},
                                OnResourceLoadComplete onComplete = {}, AssetType assetType = AssetType::Template,
                                OnResourceLoadFail onFail = {});
  Routine LoadBundleObjectAsyncNoPool(std::string resPath, OnResourceLoadBegin onBegin = {},
                                      OnResourceLoadComplete onComplete = {}, OnResourceLoadFail onFail = {},
                                      int prority = 5);

  Node* SpawnBundleObject(const std::string& resPath);  // none for what is not loaded
  template <class T>
  auto SpawnBundleObject(const std::string& resPath) {
    if constexpr (std::is_base_of_v<Component, T>) {
      return GameObjectPoolManager::Instance().SpawnBundleObject<T>(resPath);
    } else {
      return AssetManager::Instance().GetAsset<T>(resPath);
    }
  }
  void UnspawnBundleObject(Node* object);

  // Also while it is still being loaded. `time` is how many loads are given back.
  void UnloadBundleObject(const std::string& resPath, AssetType assetType = AssetType::Template, int time = 1);

  bool IsBundleObjectExistInPool(const std::string& resPath) const;
  static bool NeedPool(AssetType type) { return type == AssetType::Template || type == AssetType::AvatarMask; }

 private:
  Routine Load(std::string resPath, OnResourceLoadBegin onBegin, OnResourceLoadComplete onComplete,
               OnResourceLoadFail onFail, int priority, bool isPooled);
  void Register(const std::string& resPath);

  PathMap<int> unregistered;  // loads that have yet to register the pool
};
