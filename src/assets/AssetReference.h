#pragma once
#include "base/Handle.h"

class AssetManager;

// Loads an asset, and gives it back when it ends itself.
class AssetReference {
 public:
  explicit AssetReference(std::string path);
  AssetReference(AssetReference&& other) noexcept
      : path(std::move(other.path)), assets(std::exchange(other.assets, nullptr)) {}
  ~AssetReference();

  bool IsRefused() const { return assets.Serial() == 0; }

 private:
  std::string path;
  Handle<AssetManager> assets;
};
