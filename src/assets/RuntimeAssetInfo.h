#pragma once
#include "assets/AssetCallbackData.h"
#include "assets/RuntimeBundleInfo.h"
#include "engine/bundles/Bundle.h"

// An asset in use, or on its way.
struct RuntimeAssetInfo {
  std::string assetPath;
  std::shared_ptr<Asset> asset;
  std::shared_ptr<LoadRequest> request;  // while it is being loaded
  int bundleIndex = -1;
  AssetType type = AssetType::Template;
  std::span<const int> dependBundleIndexes;
  int refCount = 0;
  RuntimeBundleInfo* bundleInfo = nullptr;  // none for an asset that no configuration lists
  std::vector<RuntimeBundleInfo*> dependBundleInfos;
  int priority = 0;
  AssetLoadState state = AssetLoadState::None;
  std::vector<AssetCallbackData> callbacks;

  void SetData(const BuildTimeAssetInfo& data);
  void Release();  // on its way back to the pool
  void AddHandler(const AssetCallback& handler, const Any& extraParam);
  void RemoveHandler(const AssetCallback& handler, const Any& extraParam);
  void LoadOver();  // tells everybody who waits

  // Everything that must be open before it is loaded: first what it needs, then what holds it.
  template <class F>
  void ForEachBundle(F&& visit) const {
    for (auto* bundle : dependBundleInfos) visit(*bundle);
    if (bundleInfo) visit(*bundleInfo);
  }
};
