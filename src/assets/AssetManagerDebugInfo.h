/*
 * Keeps plain counters for the asset manager, and splits the loaded ones by type in dictionaries
 * that start with a zero for each named type.
 */
#pragma once
#include "assets/BuildTimeInfo.h"
#include "framework/containers/ListDictionary.h"

// Counts for whoever watches the asset manager.
struct AssetManagerDebugInfo {
  int waitingAssetCount = 0, loadingAssetCount = 0, loadedAssetCount = 0;
  int waitingBundleCount = 0, loadingBundleCount = 0, loadedBundleCount = 0;
  ListDictionary<AssetType, int> loadedAssetsByType;
  ListDictionary<BundleType, int> loadedBundlesByType;

  void Init() {
    for (const auto& name : EnumNames<AssetType>())
      loadedAssetsByType.AddOrUpdate(static_cast<AssetType>(name.value), 0);
    for (const auto& name : EnumNames<BundleType>()) {
      loadedBundlesByType.AddOrUpdate(static_cast<BundleType>(name.value), 0);
    }
  }
  void Reset() {
    *this = {};
    // The assignment empties both dictionaries, so their rows at zero must be made again.
    Init();
  }
  void UnInit() {
    loadedAssetsByType.Clear();
    loadedBundlesByType.Clear();
  }
};
