#pragma once
#include "engine/bundles/BundleFile.h"

// Packs a folder of loose files for the client: each folder below it becomes one bundle, "ui/icons" for example
// "android/ui/icons.ab", and `builtin` becomes what ships outside of the bundles. Beside them lie the lists of all
// bundles and assets and the manifests of the two update channels.
class ContentPacker {
 public:
  Result<> Add(const std::filesystem::path& folder);  // stops at the first file that cannot be read
  Result<> Write(const std::filesystem::path& package) const;

  size_t Count() const { return assets.size(); }
  const std::vector<std::string>& Warnings() const { return warnings; }  // references to what is not there

 private:
  struct Packed {
    std::string path, bundle;
    BundleInput object;
    std::set<std::string> needs;  // paths of other assets, in lower case
  };
  using Bundles = std::map<std::string, std::vector<BundleInput>>;

  Result<> AddFile(const std::filesystem::path& file, const std::filesystem::path& folder);
  Result<> DeriveNavigation(const std::filesystem::path& folder);
  void FindMissing();
  void Collect(const Packed& asset, std::set<std::string>& bundles, std::set<std::string>& seen) const;
  std::string BundleList(const Bundles& bundles) const;
  std::string AssetList(const Bundles& bundles) const;

  std::map<std::string, Packed> assets;  // by path in lower case
  std::vector<std::string> warnings;
};
