/*
 * Turns names from the configuration into paths of files, and guesses the type of an asset from
 * its path. Bundles and manifests both go through GetConfigFilePath, so the choice between the
 * writable folder and the package is made in one place, and anew at each call.
 */
#include "assets/BundleUtil.h"

#include "assets/AssetManagerConfig.h"
#include "base/Text.h"

#include <filesystem>

std::string BundleUtil::GetConfigFilePath(std::string_view configFileName) {
  const auto outside =
      fmt::format("{}/{}", AssetManagerConfig::PlatformBundleFolderPathOutsidePackage(), configFileName);
  std::error_code error;
  // With the error code a failed look does not throw. A missing file, or a folder of that name,
  // leads to the path in the package, which is returned unchecked.
  if (std::filesystem::is_regular_file(outside, error)) return outside;
  return fmt::format("{}/{}", AssetManagerConfig::PlatformBundleFolderPathInsidePackage(), configFileName);
}

std::string BundleUtil::GetBundleAbsPath(std::string_view bundlePath) {
  return GetConfigFilePath(text::Lower(bundlePath));
}

std::string BundleUtil::GetFileListPath(std::string_view alias) {
  return GetConfigFilePath(AssetManagerConfig::GetBundleManifestFileName(alias));
}

std::string BundleUtil::GetAssetNameFromAssetPath(std::string_view assetPath) {
  // Without a slash rfind gives npos, and adding 1 wraps to 0, so the whole name stays. Only the
  // last dot cuts: "ui/Coin.v2.png" gives "Coin.v2".
  assetPath.remove_prefix(assetPath.rfind('/') + 1);
  return std::string(assetPath.substr(0, assetPath.rfind('.')));
}

AssetType BundleUtil::GuessAssetType(std::string_view assetPath) {
  static constexpr std::pair<std::string_view, AssetType> folders[] = {
      {"audio/", AssetType::Audio},
      {"uipicture/", AssetType::Texture},
      {"atlas/", AssetType::Texture},
      {"singletex/", AssetType::Texture},
      {"particles/01_cutin/textures_cut-in/", AssetType::Texture},
      {"materials/", AssetType::Material},
      {"shaders/", AssetType::Shader},
      {"renderingconfig/", AssetType::Other},
      {"animcontrollers/", AssetType::Controller},
      {"animator/cameraanim/", AssetType::Controller},
      {"sceneconfig/", AssetType::Text},
      {"sceneconfig_v1/", AssetType::Text},
      {"navigation/", AssetType::Text},
      {"dllres/", AssetType::Text},
      {"maps/", AssetType::Scene},
      {"sceneseffect/cameraeffectassets/", AssetType::Other},
  };
  const auto path = text::Lower(assetPath);
  const bool isOfModel = path.starts_with("models/") || path.starts_with("simplemodels/");
  // "models/hero_town" is a controller, while "models/hero" matches no folder in the table and
  // ends as a template.
  for (const std::string_view ending : {"_anim", "_town", "_fight01", "_c"}) {
    if (isOfModel && path.ends_with(ending)) return AssetType::Controller;
  }
  const auto found = std::ranges::find_if(folders, [&](auto& folder) { return path.starts_with(folder.first); });
  return found == std::end(folders) ? AssetType::Template : found->second;
}
