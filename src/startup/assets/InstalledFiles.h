#pragma once

// The writable folder of the resources: what describes them is copied there from the package, and kept up to date by
// the updates.
struct InstalledFiles {
  static bool CopyFromPackage();  // what is there already stays; false, with the reason logged, when a copy fails
  static void RemoveAll();
};
