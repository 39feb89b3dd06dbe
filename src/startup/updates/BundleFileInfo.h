#pragma once
#include <string>

// A file that the update brings. What it lies under may change, so the hash is only compared.
struct BundleFileInfo {
  std::string path;  // below the platform's folder and the update's address
  std::string hashCode;
  int64_t size = 0;
  int loadLevel = 0;  // -1 data, 0 before play, 1 in the background, 2 never by itself

  bool ReadData(std::string_view line);  // false for a broken line, and for a path that leads out of the folder
  std::string ToString() const;
  static std::string GetHeaderString() {  // above listings for people
    return "Bundle路径\tBundle的Hash\tBundle文件大小\tBundle的Level号";
  }
  bool IsSameFile(const BundleFileInfo& other) const { return size == other.size && hashCode == other.hashCode; }
};
