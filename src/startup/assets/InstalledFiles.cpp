#include "startup/assets/InstalledFiles.h"

#include "base/Log.h"
#include "engine/device/Files.h"
#include "startup/assets/AssetManagerConfig.h"

namespace fs = std::filesystem;
using Config = AssetManagerConfig;

static bool CopyBundleFileOutsidePackage(const std::string& file) {
  Log::Info("CopyBundleFileOutsidePackageCoroutine: {}", file);
  const auto to = Config::PlatformBundleFolderPathOutsidePackage() + "/" + file;
  std::error_code error;
  if (fs::exists(to, error)) return true;
  const auto bytes = ReadFile(Config::PlatformBundleFolderPathInsidePackage() + "/" + file);
  const Result<> copied = bytes ? WriteFile(to, *bytes) : std::unexpected(bytes.error());
  if (!copied) Log::Error("{} cannot be copied out of the package: {}", file, copied.error());
  return copied.has_value();
}

bool InstalledFiles::CopyFromPackage() {
  std::vector<std::string> files;
  for (const auto& alias : AssetManagerActions::GetBundleManifestAliases()) {
    files.push_back(Config::GetBundleManifestFileName(alias));
  }
  files.insert(files.end(), {Config::AssetConfigFileName, Config::BundleConfigFileName});
  return std::ranges::count_if(files, CopyBundleFileOutsidePackage) == std::ssize(files);
}

void InstalledFiles::RemoveAll() {
  std::error_code error;
  fs::remove_all(Config::PlatformBundleFolderPathOutsidePackage(), error);
  if (error) Log::Error("the resources cannot be removed: {}", error.message());
}
