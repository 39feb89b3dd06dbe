#pragma once
#include "assets/preload/LoadQueue.h"
#include "data/LoginData.h"
#include "engine/routines/Routine.h"

// Loads files ahead of their use, one after another, so that they take little from those that somebody waits for.
class DiskLoader : public LoginData {
 public:
  static DiskLoader& Instance() { return The<DiskLoader>(); }

  void Enqueue(std::shared_ptr<WebItem> item);
  void SetMaxLoadingCount(int count) { maxLoadingCount = std::max(count, 1); }
  void Dispose();  // what runs and waits stays, and no longer counts

 private:
  void Reset() override { Dispose(); }
  Routine Load(bool isSequential);

  // Routines from before a `Dispose` end on counters of their own.
  struct Counters {
    int loadingCount = 0;
    bool hasSequentialRoutine = false;
  };
  std::shared_ptr<Counters> counters = std::make_shared<Counters>();
  int maxLoadingCount = 1;
  Cache::LoadQueue queue;
};
