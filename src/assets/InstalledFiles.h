#pragma once
#include <string>

// The writable folder of the resources: what describes them is copied there from the package, and kept up to date by
// the updates.
struct InstalledFiles {
  static bool CopyFromPackage();  // what is there already stays; false, with the reason logged, when a copy fails
  static void RemoveAll();

  // False, with the reason logged, when a file is not what its manifest says, as after a power cut.
  static bool AreWhole();
  // Where the lists of bundles and of assets are read. One counts the rows of the other, so they must be of one
  // version: while an update has yet to bring either, those of the package stand in for both.
  static std::string FolderOfLists();
};
