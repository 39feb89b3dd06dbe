#include "startup/AssetManager.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "base/The.h"

AssetManager& AssetManager::Instance() { return The<AssetManager>(); }

bool AssetManager::LoadAsset(const std::string& path, int) {
  NOT_BUILT("priorities, bundles and the budget of the asset manager");
  auto [place, isNew] = records.try_emplace(path);
  ++place->second.references;
  if (isNew) place->second.frame = TheClock().frame;
  return true;
}

bool AssetManager::IsAssetLoaded(const std::string& path) const {
  const auto found = records.find(path);
  return found != records.end() && found->second.frame < TheClock().frame;
}

bool AssetManager::UnloadAsset(const std::string& path, int count) {
  const auto found = records.find(path);
  if (found == records.end()) return false;
  if ((found->second.references -= count) <= 0) records.erase(found);
  return true;
}
