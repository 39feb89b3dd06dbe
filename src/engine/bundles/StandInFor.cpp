#include "engine/bundles/StandInFor.h"

#include "base/Text.h"

static auto& StandInFolders() {
  static std::map<std::pair<AssetType, std::string_view>, AssetMaker::StandIn, std::greater<>> folders;
  return folders;
}

StandInFor::StandInFor(AssetType type, std::string_view folder, AssetMaker::StandIn make) {
  StandInFolders()[{type, folder}] = make;
}

std::shared_ptr<Asset> StandInFor::Make(const std::string& path, AssetType type) {
  const std::string lower = text::Lower(path);
  for (const auto& [key, make] : StandInFolders()) {
    if (key.first != type || !lower.starts_with(key.second)) continue;
    if (auto made = make(path)) return made;
  }
  const auto* maker = AssetMaker::Of(type);
  return maker && maker->standIn ? maker->standIn(path) : nullptr;
}
