#pragma once
#include "engine/bundles/BundleType.h"
#include "engine/nodes/Asset.h"

#include <optional>
#include <vector>

class BuildTimeAssetBundleData;

// A line of BundleConfig.x. Other lines name it by its number.
struct BuildTimeBundleInfo {
  std::string bundlePath;  // below the platform's folder
  BundleType type = BundleType::SingleDirect;
  int index = 0;
  std::vector<int> dependsIndexes;  // bundles that stay open while this one is in use

  static std::optional<BuildTimeBundleInfo> Parse(std::string_view line, int index);
  std::string ToString() const;
  std::string GetDetailInfoText(const BuildTimeAssetBundleData& table) const;  // with paths in place of numbers
};

// A line of AssetConfig.x.
struct BuildTimeAssetInfo {
  std::string assetPath;
  int index = 0;
  int bundleIndex = 0;
  std::vector<int> dependBundleIndexes;  // all bundles that must be open before it is loaded
  AssetType type = AssetType::Template;

  static std::optional<BuildTimeAssetInfo> Parse(std::string_view line, int index);
  std::string ToString() const;
  std::string ToPlainTextString(const BuildTimeAssetBundleData& table) const;
};
