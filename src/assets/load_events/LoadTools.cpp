/*
 * Counts loads by path and times them. AddTask comes when a load begins, CompleteTask when it ends
 * either way, and RemoveTask when its user lets go. Completing must come before removing, since
 * loadProgress falls only while the path is still listed.
 */
#include "assets/load_events/LoadTools.h"

#include "assets/AssetLoadHelper.h"
#include "base/Clock.h"
#include "framework/audio/AudioTool.h"

void LoadTools::AddTask(const std::string& path, AssetType type) {
  // An existing entry stays as it is: a second load of the same path raises its count to 2 and
  // keeps the first start time.
  const auto [task, isNew] = allTasks.try_emplace(path, path, type);
  if (isNew) {
    beginStatistics[path] = TheClock().Real();
  } else {
    ++task->second.count;
  }
  ++totalLoadProgress;
  ++loadProgress;
}

void LoadTools::CompleteTask(const std::string& path) {
  const auto task = allTasks.find(path);
  if (task == allTasks.end()) return;
  task->second.isComplete = true;
  // The clock counts in seconds, so a load of 0.25 is stored as 250.
  tickStatistics[path] = (TheClock().Real() - beginStatistics[path]) * 1000;
  --loadProgress;
}

void LoadTools::RemoveTask(const std::string& path) {
  const auto task = allTasks.find(path);
  if (task != allTasks.end() && --task->second.count < 1) allTasks.erase(task);
}

void LoadTools::UnloadAll() {
  for (const auto& [path, task] : std::exchange(allTasks, {})) {
    if (task.assetType == AssetType::Audio) {
      AudioTool::Instance().UnloadAudio(path);
    } else {
      AssetLoadHelper::Instance().UnloadBundleObject(path, task.assetType, task.count);
    }
  }
}

double LoadTools::GetTickTime(const std::string& path) const {
  const auto found = tickStatistics.find(path);
  return found == tickStatistics.end() ? 0 : found->second;
}
