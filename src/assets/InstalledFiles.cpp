/*
 * Fills, clears and checks the writable folder of the resources, and chooses where the lists are
 * read. CopyFromPackage brings the manifests and the two lists, but no bundles; AreWhole compares
 * the files in the folder with those manifests. FolderOfLists sets the installed manifest against
 * the one in the temporary folder to see whether a list has yet to come.
 */
#include "assets/InstalledFiles.h"

#include "assets/AssetManagerConfig.h"
#include "base/Log.h"
#include "engine/device/Files.h"
#include "startup/updates/BundleManifestInfo.h"
#include "startup/updates/DownloadFolder.h"

namespace fs = std::filesystem;
using Config = AssetManagerConfig;

static constexpr std::string_view lists[] = {Config::AssetConfigFileName, Config::BundleConfigFileName};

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
  files.insert(files.end(), std::begin(lists), std::end(lists));
  // Counting, unlike all_of, goes on after a failure, so each file is tried and each failure
  // logged.
  return std::ranges::count_if(files, CopyBundleFileOutsidePackage) == std::ssize(files);
}

void InstalledFiles::RemoveAll() {
  std::error_code error;
  fs::remove_all(Config::PlatformBundleFolderPathOutsidePackage(), error);
  if (error) Log::Error("the resources cannot be removed: {}", error.message());
}

// Reading every bundle would hold up each start, so their sizes must do.
static bool IsDamaged(const BundleFileInfo& info) {
  const auto file = DownloadFolder::Installed(info.path);
  std::error_code error;
  const auto size = static_cast<int64_t>(fs::file_size(file, error));
  if (error) return false;  // it lies in the package
  // The two lists must pass DownloadFolder::Holds; for the other files an equal size is enough.
  return std::ranges::count(lists, info.path) ? !DownloadFolder::Holds(file, info) : size != info.size;
}

bool InstalledFiles::AreWhole() {
  const auto report = [](const std::string& file) {
    Log::Error("the installed file {} is damaged", file);
    return false;
  };
  for (const auto& alias : AssetManagerActions::GetBundleManifestAliases()) {
    const auto manifest = BundleManifestInfo::LoadFromFile(Config::GetOutSideBundleManifestPath(alias));
    // A manifest that cannot be read counts as damaged itself, since without it there is nothing
    // to compare the files with.
    if (!manifest) return report(Config::GetBundleManifestFileName(alias));
    for (const auto& [path, info] : manifest->bundleFileInfos) {
      if (IsDamaged(info)) return report(path);
    }
  }
  return true;
}

// An update strikes what is outdated from the manifest first, and enters the new files last.
static bool IsListAwaited() {
  const auto installed = BundleManifestInfo::LoadFromFile(DownloadFolder::Installed(Config::AssetManifestResName));
  return installed && std::ranges::any_of(lists, [&](std::string_view list) {
           // A list entered in the installed manifest is not awaited. One missing there is awaited
           // only if the temporary manifest offers it, so when that cannot be read the answer is
           // no.
           if (installed->ContainsBundleInfo(list)) return false;
           const auto offered =
               BundleManifestInfo::LoadFromFile(DownloadFolder::Temporary(Config::AssetManifestResName));
           return offered && offered->ContainsBundleInfo(list);
         });
}

std::string InstalledFiles::FolderOfLists() {
  // If only BundleConfig.x is awaited, AssetConfig.x is read from the package too.
  return IsListAwaited() ? Config::PlatformBundleFolderPathInsidePackage() : DownloadFolder::Installed();
}
