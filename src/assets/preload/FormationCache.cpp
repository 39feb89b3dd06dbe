/*
 * Counts references to asset paths and loads them one at a time. AddAsset queues a cell at its
 * first reference, and OnFrame works on the front cell until it is no longer LOADING. The queue
 * points into cacheMap, so a cell must leave the queue before it leaves the map.
 */
#include "assets/preload/FormationCache.h"

#include "assets/AssetManager.h"

using enum FormationCache::LoadState;

static constexpr int priority = 5;

void FormationCache::AddAsset(const std::string& assetPath) {
  CacheCell& cell = cacheMap.try_emplace(assetPath, assetPath).first->second;
  if (++cell.refCount == 1) waitingTask.push_back(&cell);
}

void FormationCache::RemoveAsset(const std::string& assetPath) {
  const auto found = cacheMap.find(assetPath);
  if (found == cacheMap.end()) return Log::Error("Formation cache remove asset {} not exist!!!", assetPath);
  CacheCell& cell = found->second;
  if (--cell.refCount > 0) return;
  std::erase(waitingTask, &cell);
  Release(cell);
  cacheMap.erase(found);
}

void FormationCache::Clear() {
  waitingTask.clear();
  for (const auto& [path, cell] : cacheMap) Release(cell);
  cacheMap.clear();
}

const FormationCache::CacheCell* FormationCache::Cell(const std::string& assetPath) const {
  const auto found = cacheMap.find(assetPath);
  return found == cacheMap.end() ? nullptr : &found->second;
}

void FormationCache::OnFrame() {
  // A refused cell is dropped at once and the next one tried in the same frame; a loading one
  // stays in front and is asked again next frame.
  for (; !waitingTask.empty(); waitingTask.pop_front()) {
    Step(*waitingTask.front());
    if (waitingTask.front()->state == LOADING) return;
  }
}

void FormationCache::Step(CacheCell& cell) {
  auto& assets = AssetManager::Instance();
  if (cell.state == WAITING) {
    cell.state = assets.LoadAsset(cell.path, priority) ? LOADING : FAILED;
  } else if (assets.IsAssetLoaded(cell.path)) {
    cell.state = SUCCESS;
  }
}

// The asset manager may have been emptied meanwhile, and knows of no reference then.
void FormationCache::Release(const CacheCell& cell) {
  // In the other states no reference was taken from the asset manager, so giving one back would
  // take somebody else's.
  if (cell.state != LOADING && cell.state != SUCCESS) return;
  if (auto& assets = AssetManager::Instance(); assets.WillLoadAsset(cell.path)) assets.UnloadAsset(cell.path);
}
