#pragma once
#include "engine/nodes/Asset.h"

#include <unordered_map>

// Counts the loads of one owner, for its loading screen.
class LoadTools {
 public:
  struct AssetCounter {
    std::string path;
    AssetType assetType;
    int count = 1;
    bool isComplete = false;
  };

  void AddTask(const std::string& path, AssetType type);
  void CompleteTask(const std::string& path);
  void RemoveTask(const std::string& path);
  void UnloadAll();  // releases whatever is still counted

  bool IsComplete() const { return loadProgress <= 0; }
  int LoadProgress() const { return loadProgress; }  // under way
  int TotalLoadProgress() const { return totalLoadProgress; }
  double GetTickTime(const std::string& path) const;  // milliseconds that its load took

 private:
  std::unordered_map<std::string, AssetCounter> allTasks;
  std::unordered_map<std::string, double> beginStatistics, tickStatistics;
  int loadProgress = 0, totalLoadProgress = 0;
};
