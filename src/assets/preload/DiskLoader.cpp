/*
 * Runs up to maxLoadingCount routines, each of which draws files from the queue until it gets none
 * and then ends; Enqueue starts another while there is room.
 */
#include "assets/preload/DiskLoader.h"

#include "assets/AssetManager.h"
#include "assets/preload/WebItem.h"

static const LoginDataEntry<DiskLoader> diskLoaderEntry;

void DiskLoader::Enqueue(std::shared_ptr<WebItem> item) {
  if (!item) return;
  queue.Enqueue(std::move(item));
  // The new routine takes the sequential files only if no other does, which keeps their order.
  if (counters->loadingCount < maxLoadingCount) AssetManager::Instance().Run(Load(!counters->hasSequentialRoutine));
}

void DiskLoader::Dispose() { counters = std::make_shared<Counters>(); }

Routine DiskLoader::Load(bool isSequential) {
  ++counters->loadingCount;
  counters->hasSequentialRoutine |= isSequential;
  Scope end;  // also when the asset manager stops its routines
  end.Add([isSequential, mine = counters] {
    --mine->loadingCount;
    if (isSequential) mine->hasSequentialRoutine = false;
  });
  while (const auto item = queue.Dequeue(isSequential)) {
    item->LoadAsset();
    // A refused load kills its item, so the wait must end on that too, or the files behind it
    // would be stuck.
    co_await Until([&] { return item->isKilled() || item->isDone(); });
    if (!item->isKilled()) item->Handle();
  }
}
