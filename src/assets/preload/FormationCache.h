#pragma once
#include "base/PathMap.h"
#include "framework/core/Singleton_Enjin.h"

// Keeps assets loaded for as long as anybody has added their path. They load one after the other, so that what the
// player waits for is not held up.
class FormationCache : public Singleton_Enjin<FormationCache> {
 public:
  enum class LoadState { WAITING, LOADING, SUCCESS, FAILED };  // what was refused is not tried again
  struct CacheCell {
    std::string path;
    int refCount = 0;
    LoadState state = LoadState::WAITING;
  };

  void AddAsset(const std::string& assetPath);
  void RemoveAsset(const std::string& assetPath);
  void Clear();
  const CacheCell* Cell(const std::string& assetPath) const;  // none where the path is not held

 private:
  void OnFrame() override;
  static void Step(CacheCell& cell);
  static void Release(const CacheCell& cell);

  PathMap<CacheCell> cacheMap;
  std::deque<CacheCell*> waitingTask;
};
