#pragma once
#include "engine/nodes/Asset.h"

#include <filesystem>

// Where `FindAsset` looks beyond the open bundles.
class AssetSources {
 public:
  void AddFolder(const std::filesystem::path& folder);  // of loose files, as the writer tool packs them

  bool standIns = true;                        // for what is missing, so that a client without its content runs
  std::set<std::string, std::less<>> missing;  // in lower case; tests name what shall not be found at all

  std::shared_ptr<Asset> Find(std::string_view path, AssetType type);
  std::shared_ptr<Asset> FindByName(std::string_view name, AssetType type);  // in any folder; makes no stand-in

 private:
  struct Loose {
    std::filesystem::path file;
    std::weak_ptr<Asset> object;
  };
  std::map<std::pair<std::string, AssetType>, Loose> loose;
  std::map<std::pair<std::string, AssetType>, std::weak_ptr<Asset>> made;
  std::vector<std::string> loading;

  std::shared_ptr<Asset> FromFile(const std::string& path, AssetType type);
  static std::shared_ptr<Asset> Open(Loose& loose, AssetType type);
  std::shared_ptr<Asset> StandIn(const std::string& path, AssetType type);
};

AssetSources& TheAssetSources();

// What ships with the program outside of the bundles, by its whole path: "configure", "Prefabs/FPSMonitor".
std::shared_ptr<Asset> BuiltIn(std::string_view path, AssetType type);
template <class T>
auto BuiltIn(std::string_view path) {
  return AssetTraits<T>::In(BuiltIn(path, AssetTraits<T>::type));
}
