#pragma once
#include "base/OrderedMap.h"
#include "startup/updates/BundleFileInfo.h"

#include <set>

// All files of one update channel, in the order of the manifest's lines.
class BundleManifestInfo {
 public:
  using Files = OrderedMap<std::string, BundleFileInfo>;
  using Levels = std::optional<std::set<int>>;            // none: all of them
  using LevelRange = std::optional<std::pair<int, int>>;  // both ends included

  int version = 0;
  Files bundleFileInfos;

  // None for a file that is missing or damaged. The header alone is read whatever comes below it.
  static std::optional<BundleManifestInfo> LoadFromFile(const std::string& path, bool headerInfoOnly = false);
  // Of plain text; lines that are no entries are skipped, and a version that is no number is 0.
  static std::optional<BundleManifestInfo> LoadFromString(std::string_view text, bool headerInfoOnly = false);
  bool SaveToFile(const std::string& path, const Levels& levelRange = {}) const;
  std::optional<std::string> ExportToString(const LevelRange& levelRange = {}) const;  // none without an entry

  int GetLevelFileCount(const LevelRange& levelRange) const;
  std::set<int> GetLevels() const;
  const BundleFileInfo* GetBundleFileInfoByName(std::string_view path) const { return bundleFileInfos.Find(path); }
  bool ContainsBundleInfo(std::string_view path) const { return bundleFileInfos.Has(path); }

  void AddBundleFileInfo(const BundleFileInfo& info) { bundleFileInfos.Set(info.path, info); }
  void AddBundleFileInfos(const Files& entries, const Levels& levelRange = {});
  void DeleteLevelBundleFileInfos(const std::set<int>& levelRange);
  void Clear() { bundleFileInfos.Clear(); }

  // What it holds that the other lacks, or has in another size or with another hash.
  std::vector<BundleFileInfo> DifferenceTo(const BundleManifestInfo& other) const;
  int64_t SizeOf(const std::function<bool(int level)>& counts) const;
};
