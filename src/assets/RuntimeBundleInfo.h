#pragma once
#include "assets/BuildTimeInfo.h"

class Bundle;

enum class AssetLoadState : int32_t { None, Waiting, Loading, Complete, Recycled };

// A bundle that assets in use lie in or need.
struct RuntimeBundleInfo {
  std::string bundlePath;
  int index = 0;
  std::span<const int> dependIndexes;
  std::shared_ptr<Bundle> bundle;  // while it is open
  AssetLoadState state = AssetLoadState::None;
  BundleType bundleType = BundleType::SingleDirect;
  int refCount = 0;
  int busyCount = 0;  // assets that are being loaded and need it
  int priority = 0;

  void SetData(const BuildTimeBundleInfo& data);
  void Release();  // on its way back to the pool
  void AddBusyCount(int count) { busyCount += count; }
  std::string ToString() const { return bundlePath; }
};
