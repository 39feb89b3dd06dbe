/*
 * Collects bundles and their objects in memory, then writes them beside two gzipped lists of what
 * there is. Bundle comes first, since the index it returns says where Text and Scene put their
 * objects.
 */
#include "kit/game/Resources.h"
#include <gtest/gtest.h>

#include "assets/AssetManagerConfig.h"
#include "base/Text.h"
#include "engine/device/Files.h"
#include "engine/device/Gzip.h"

int Resources::Bundle(std::string path, std::vector<int> needs, int type) {
  bundles.push_back({std::move(path), type, std::move(needs), {}});
  return static_cast<int>(bundles.size()) - 1;
}

void Resources::Add(AssetType type, const std::string& path, int bundle, std::string bytes,
                    const std::vector<int>& needs) {
  // The bundle must be an index that Bundle returned. The object is named by what follows the last
  // slash, "flag" for "UIPicture/flag"; without a slash npos + 1 is 0 and the whole path stays.
  bundles[bundle].objects.push_back({type, path.substr(path.rfind('/') + 1), std::move(bytes)});
  assets += fmt::format("{}\t{}\t{}\t{}\n", path, bundle, static_cast<int>(type), fmt::join(needs, "|"));
}

void Resources::Text(const std::string& path, int bundle, std::string bytes, const std::vector<int>& needs) {
  Add(AssetType::Text, path, bundle, std::move(bytes), needs);
}

void Resources::Scene(const std::string& path, int bundle, std::string nodes) {
  Add(AssetType::Scene, path, bundle, std::move(nodes), {});
}

void Resources::Write() const {
  std::string list = "path\ttype\tneeds\n";
  for (const auto& [path, type, needs, objects] : bundles) {
    list += fmt::format("{}\t{}\t{}\n", path, type, fmt::join(needs, "|"));
    // The file's path is in lower case, while the list keeps it as given.
    Put(text::Lower(path), *WriteBundle(objects));
  }
  Put("BundleConfig.x", Gzip(list));
  Put("AssetConfig.x", Gzip(assets));
}

void Resources::Put(const std::string& file, std::string_view bytes) {
  ASSERT_TRUE(WriteFile(AssetManagerConfig::PlatformBundleFolderPathOutsidePackage() + "/" + file, bytes));
}
