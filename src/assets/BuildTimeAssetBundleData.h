#pragma once
#include "assets/BuildTimeInfo.h"
#include "base/PathMap.h"

#include <deque>

// All bundles and assets of the installed resources, as the build listed them. Only a load changes it.
class BuildTimeAssetBundleData {
 public:
  // False, with the reason logged, when a file cannot be read or has a broken line.
  bool LoadAssetBundleInfos(const std::string& bundleConfigPath, const std::string& assetConfigPath);
  void Clear();

  const BuildTimeBundleInfo* GetBundleInfo(int index) const;  // none for a number that no line has
  const BuildTimeBundleInfo* GetBundleInfo(std::string_view bundlePath) const;
  const BuildTimeAssetInfo* GetAssetInfo(int index) const;
  const BuildTimeAssetInfo* GetAssetInfo(std::string_view assetPath) const;

  // One file alone. Broken lines are logged and left out.
  static std::vector<BuildTimeBundleInfo> LoadBundleInfoFromFile(const std::string& path);
  static std::vector<BuildTimeAssetInfo> LoadAssetInfoFromFile(const std::string& path);

 private:
  std::deque<BuildTimeBundleInfo> allBundleList;  // by number; one without a path is a gap
  std::deque<BuildTimeAssetInfo> allAssetList;
  std::unordered_map<std::string_view, const BuildTimeBundleInfo*, PathHash, SamePath> allBundleDict;
  std::unordered_map<std::string_view, const BuildTimeAssetInfo*, PathHash, SamePath> allAssetDict;
};
