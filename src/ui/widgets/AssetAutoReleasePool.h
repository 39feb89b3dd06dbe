#pragma once
#include "engine/nodes/Component.h"

class AssetManager;

// Remembers how often its owner has loaded what, and gives all of it back at once, at the latest with its own end.
class AssetAutoReleasePool {
 public:
  AssetAutoReleasePool() = default;
  AssetAutoReleasePool(const AssetAutoReleasePool&) = delete;
  AssetAutoReleasePool& operator=(const AssetAutoReleasePool&) = delete;
  ~AssetAutoReleasePool() { Release(); }

  void RegisterReference(const std::string& bundleName);  // once for each load
  void UnRegisterReference(const std::string& bundleName);
  void Release();

 private:
  Handle<AssetManager> assets;  // ends before some owners when the game does
  std::map<std::string, int> needReleaseBundle;
};

// Keeps what is shown below its node loaded for as long as the node is there:
//   parent.GetOrAdd<AssetAutoReleasePoolComponent>().RegisterReference(path);
class AssetAutoReleasePoolComponent : public Component {
 public:
  void RegisterReference(const std::string& bundleName) { releasePool.RegisterReference(bundleName); }

 private:
  AssetAutoReleasePool releasePool;
};
extern template ClassInfo& ClassInfo::Of<AssetAutoReleasePoolComponent>();
