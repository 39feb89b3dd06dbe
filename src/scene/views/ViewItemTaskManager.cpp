/*
 * Loads waiting models first come, first served, at most four per Update.
 */
#include "scene/views/ViewItemTaskManager.h"

#include "base/Log.h"
#include "scene/views/ViewModelItem.h"

void ViewItemTaskManager::Add(ViewModelItem& item) { waiting.emplace_back(item); }

void ViewItemTaskManager::Update() {
  constexpr int mostInOneFrame = 4;
  for (int loaded = 0; loaded < mostInOneFrame && !waiting.empty();) {
    const Handle<ViewModelItem> item = waiting.front();
    waiting.pop_front();
    // Entries that are gone or already loaded, such as duplicates, use up none of the four.
    if (!item || !item->IsWanted()) continue;
    Guarded("the model of a scene object", [&] { item->Load(); });
    ++loaded;
  }
}
