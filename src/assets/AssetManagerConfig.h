#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// Where bundles and what describes them lie, and how those files are called.
struct AssetManagerConfig {
  static constexpr const char *AssetManifestResName = "AssetManifest_res.x",
                              *AssetManifestDataName = "AssetManifest_data.x", *BundleManifest_Alias_Res = "res.x",
                              *BundleManifest_Alias_Data = "data.x", *PlatformBundleFolderName = "android",
                              *PlatformBundleFolderName2 = "aos", *PlatformMainAssetBundleName = "android",
                              *AssetBundleManifestAssetName = "assetbundlemanifest",
                              *BundleManifestInfoFileName = "AssetManifest", *BundleConfigFileName = "BundleConfig.x",
                              *AssetConfigFileName = "AssetConfig.x";

  // When a file is fetched: before play, never by the update, and that of all data.
  static constexpr int LoadLevel_Res_Default = 0, LoadLevel_Res_Deferred = 2, LoadLevel_Data = -1;

  static std::string PlatformBundleFolderPathOutsidePackage();  // writable, and looked at first
  static std::string PlatformBundleFolderPathInsidePackage();
  static std::string EditorAssetManifestResHistoryFilePath();

  static std::string GetBundleManifestFileName(std::string_view alias);  // "res.x" is in "AssetManifest_res.x"
  static std::string GetOutSideBundleManifestPath(std::string_view alias);
};

// Which manifests there are. A client with other update channels puts functions of its own here.
struct AssetManagerActions {
  static std::function<std::vector<std::string>()> GetBundleManifestAliasesAction;
  static std::function<std::string()> GetMainBundleManifestAliasAction;

  static std::vector<std::string> GetBundleManifestAliases();
  static std::string GetMainBundleManifestAlias();

  static std::vector<std::string> GetBundleManifestAliases_Custom();
  static std::string GetMainBundleManifestAlias_Custom();
};

struct AssetManagerUtils {
  // Joins pieces with "/", takes "\" as one, and follows "..". Runs of slashes inside a piece stay, as in an address.
  // None when ".." leads out of the first piece.
  static std::optional<std::string> CombinePathsEx(const std::vector<std::string>& paths);
};
