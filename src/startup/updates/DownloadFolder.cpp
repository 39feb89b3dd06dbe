#include "startup/updates/DownloadFolder.h"

#include "assets/AssetManagerConfig.h"
#include "base/Text.h"
#include "engine/device/Digest.h"
#include "engine/device/Files.h"
#include "startup/updates/AssetUpdateConfig.h"

namespace fs = std::filesystem;

static std::string Below(const std::string& folder, const std::string& path) {
  return path.empty() ? folder : folder + "/" + path;
}

std::string DownloadFolder::Installed(const std::string& path) {
  return Below(AssetManagerConfig::PlatformBundleFolderPathOutsidePackage(), path);
}
std::string DownloadFolder::Temporary(const std::string& path) {
  return Below(Installed() + AssetUpdateConfig::TempPath, path);
}
std::string DownloadFolder::Partial(const std::string& path) { return Temporary(path) + AssetUpdateConfig::TMP_EXT; }

bool DownloadFolder::CanCheck(const BundleFileInfo& info) {
  constexpr size_t digits = 64;  // of a SHA-256
  return info.hashCode.size() == digits &&
         std::ranges::all_of(info.hashCode, [](unsigned char c) { return std::isxdigit(c); });
}

bool DownloadFolder::Holds(const std::string& file, const BundleFileInfo& info) {
  std::error_code error;
  if (!fs::is_regular_file(file, error) || static_cast<int64_t>(fs::file_size(file, error)) != info.size) return false;
  if (!CanCheck(info)) return true;
  const auto bytes = ReadFile(file, info.size);
  return bytes && text::SameIgnoringCase(Hex(Sha256(*bytes)), info.hashCode);
}

void DownloadFolder::RemoveInstalled(const BundleFileInfo& info) {
  std::error_code error;
  fs::remove(Installed(info.path), error);
}

void DownloadFolder::RemoveTemporary(const BundleFileInfo& info) {
  std::error_code error;
  fs::remove(Temporary(info.path), error);
  fs::remove(Partial(info.path), error);
}
