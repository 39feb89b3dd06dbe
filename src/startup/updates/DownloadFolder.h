#pragma once
#include "startup/updates/BundleFileInfo.h"

// Where the files of an update lie: first in a temporary folder, then with the other resources.
struct DownloadFolder {
  static std::string Installed(const std::string& path = "");
  static std::string Temporary(const std::string& path = "");
  static std::string Partial(const std::string& path);

  // By its size, and by its hash where that says how to check it.
  static bool Holds(const std::string& file, const BundleFileInfo& info);
  static bool CanCheck(const BundleFileInfo& info);
  static void RemoveInstalled(const BundleFileInfo& info);
  static void RemoveTemporary(const BundleFileInfo& info);
};
