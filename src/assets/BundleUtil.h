#pragma once
#include "engine/nodes/Asset.h"

// Finds files of the resources: the writable copy if there is one, else what shipped with the client.
struct BundleUtil {
  static std::string GetConfigFilePath(std::string_view configFileName);
  static std::string GetBundleAbsPath(std::string_view bundlePath);  // bundles lie in lower case
  static std::string GetFileListPath(std::string_view alias);        // of a download manifest

  static std::string GetAssetNameFromAssetPath(std::string_view assetPath);  // without folder and extension

  static bool IsLoadableAssetType(AssetType type) { return type != AssetType::Scene; }

  // What a path that no configuration lists most likely names.
  static AssetType GuessAssetType(std::string_view assetPath);
};
