/*
 * Builds the paths of bundle folders and manifests, and supplies the manifest aliases through two
 * functions that can be replaced. The path joining at the end resolves ".." by text alone, without
 * asking the file system, and keeps the double and triple slashes of addresses.
 */
#include "assets/AssetManagerConfig.h"

#include "base/Text.h"
#include "engine/device/Paths.h"

std::string AssetManagerConfig::PlatformBundleFolderPathOutsidePackage() {
  return ThePaths().persistent + "/" + PlatformBundleFolderName;
}
std::string AssetManagerConfig::PlatformBundleFolderPathInsidePackage() {
  return ThePaths().Package() + "/" + PlatformBundleFolderName;
}
std::string AssetManagerConfig::EditorAssetManifestResHistoryFilePath() {
  // An application path of "/opt/game/data" leads to "/opt/game/Tools/" and the file name. `value`
  // throws if the path has no folder to step out of.
  return AssetManagerUtils::CombinePathsEx({ThePaths().application, "/../Tools/", BundleManifestInfoFileName}).value();
}

std::string AssetManagerConfig::GetBundleManifestFileName(std::string_view alias) {
  return fmt::format("{}_{}", BundleManifestInfoFileName, alias);
}
std::string AssetManagerConfig::GetOutSideBundleManifestPath(std::string_view alias) {
  return PlatformBundleFolderPathOutsidePackage() + "/" + GetBundleManifestFileName(alias);
}

// Both can be set to something else, or emptied: the getters then return no aliases and an empty
// text.
std::function<std::vector<std::string>()> AssetManagerActions::GetBundleManifestAliasesAction =
    &GetBundleManifestAliases_Custom;
std::function<std::string()> AssetManagerActions::GetMainBundleManifestAliasAction = &GetMainBundleManifestAlias_Custom;

std::vector<std::string> AssetManagerActions::GetBundleManifestAliases() {
  return GetBundleManifestAliasesAction ? GetBundleManifestAliasesAction() : std::vector<std::string>();
}
std::string AssetManagerActions::GetMainBundleManifestAlias() {
  return GetMainBundleManifestAliasAction ? GetMainBundleManifestAliasAction() : "";
}
std::vector<std::string> AssetManagerActions::GetBundleManifestAliases_Custom() {
  return {AssetManagerConfig::BundleManifest_Alias_Res, AssetManagerConfig::BundleManifest_Alias_Data};
}
std::string AssetManagerActions::GetMainBundleManifestAlias_Custom() {
  return AssetManagerConfig::BundleManifest_Alias_Res;
}

// Keeps "///" and "//" through the split, as "|||" and "^^".
static std::string Protected(std::string_view path) {
  return text::Replace(text::Replace(text::Replace(path, "\\", "/"), "///", "|||"), "//", "^^");
}
static std::string Restored(std::string_view part) {
  return text::Replace(text::Replace(part, "|||", "///"), "^^", "//");
}

std::optional<std::string> AssetManagerUtils::CombinePathsEx(const std::vector<std::string>& paths) {
  // No paths give an empty text, which differs from the missing value below.
  if (paths.empty()) return "";
  std::vector<std::string> parts;
  for (const auto& path : paths) {
    const auto safe = Protected(path);
    for (const auto part : text::Split(std::string_view(safe), "/", text::Empty::Drop)) {
      if (part != "..") {
        parts.push_back(Restored(part));
      } else if (parts.empty()) {
        // A ".." with nothing left to take off climbs above the start, so there is no result.
        return std::nullopt;
      } else {
        parts.pop_back();
      }
    }
  }
  const auto first = text::Replace(paths[0], "\\", "/");
  // The split drops empty parts and with them a leading slash, so it is put back from the first
  // path. Those of later paths merely separate.
  std::string joined = first.substr(0, std::min(first.find_first_not_of('/'), first.size()));
  for (size_t i = 0; i < parts.size(); ++i) {
    if (i > 0 && !parts[i - 1].ends_with("//")) joined += '/';
    joined += parts[i];
  }
  return joined;
}
