#pragma once
#include "engine/bundles/FindAsset.h"

// Loads assets by path and counts who uses them. One that was asked for is there a frame later.
class AssetManager : public Object {
 public:
  static AssetManager& Instance();

  bool LoadAsset(const std::string& path, int priority);  // takes a reference
  bool IsAssetLoaded(const std::string& path) const;
  bool WillLoadAsset(const std::string& path) const { return records.contains(path); }
  bool UnloadAsset(const std::string& path, int count);

  template <class T>
  auto GetAsset(const std::string& path) {
    auto object = IsAssetLoaded(path) ? FindAsset<T>(path) : nullptr;
    if (object) records[path].object = object;
    return object;
  }
  template <class T>
  auto LoadAssetImmediately(const std::string& path) {
    LoadAsset(path, 0);
    records[path].frame = -1;
    return GetAsset<T>(path);
  }

 private:
  struct Record {
    int references = 0;
    int64_t frame = 0;
    std::shared_ptr<const void> object;
  };
  std::unordered_map<std::string, Record> records;
};
