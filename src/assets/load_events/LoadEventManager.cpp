/*
 * Owns the load events of one owner, finds them by type or id, and holds some back when a limit is
 * set. An event over the limit takes no reference while it queues; Tick hands it to LoadEvent once
 * there is room. Initialize must come first, as the counters and the component for routines exist
 * only after it.
 */
#include "assets/load_events/LoadEventManager.h"

void LoadEventManager::Initialize(Component& component, int maxLoadCountLimit) {
  if (isInitialized) return;
  dependBehaviour = component;
  maxLoadCount = maxLoadCountLimit;
  loadTool.emplace();
  GenerateInstanceID();
  isInitialized = true;
}

void LoadEventManager::Uninitialize() {
  if (!isInitialized) return;
  // Runs while the counters still exist, because Unload0 reaches them through LoadTool.
  for (const auto& event : allEventCache) {
    while (event->RefCount() > 0) event->Unload();
  }
  loadEventQueue.clear();
  loadTool->UnloadAll();
  loadTool.reset();
  eventCache = {};
  allEventCache.clear();
  if (dependBehaviour) dependBehaviour->StopAll();
  dependBehaviour = nullptr;
  caught.reset();
  isInitialized = false;
}

LoadEventBase* LoadEventManager::Keep(std::unique_ptr<LoadEventBase> event) {
  eventCache[static_cast<int>(event->GetEventType())].push_back(event.get());
  return allEventCache.emplace_back(std::move(event)).get();
}

LoadEventBase* LoadEventManager::GetLoadEvent(int instanceID) const {
  if (!isInitialized) return nullptr;
  // Binary search works because ids only rise and events are appended as they are created.
  const auto found =
      std::ranges::lower_bound(allEventCache, instanceID, {}, [](auto& event) { return event->GetInstanceID(); });
  if (found == allEventCache.end() || (*found)->GetInstanceID() != instanceID) {
    throw KeyNotFound(fmt::format("there is no load event {}", instanceID));
  }
  return found->get();
}

LoadEventBase::LoadEventState LoadEventManager::GetEventStatus(int instanceID) const {
  const auto* event = GetLoadEvent(instanceID);
  return event ? event->GetLoadEventState() : LoadEventBase::LoadEventState::None;
}

void LoadEventManager::LoadEvent(LoadEventBase& event) {
  if (!isInitialized) return;
  // The limit is compared with tasks under way, not events: a model counts as two once both its
  // loads have begun.
  if (maxLoadCount > 0 && GetLoadProgress() >= maxLoadCount) {
    loadEventQueue.push_back(&event);
  } else {
    event.Load();
  }
}

void LoadEventManager::Tick() {
  if (maxLoadCount <= 0) return;
  // A limit of 150 is cut to 100 here. As progress is below the limit, LoadEvent starts the event
  // instead of queueing it again.
  while (!loadEventQueue.empty() && GetLoadProgress() < std::min(maxLoadCount, MAX_LOAD_COUNT)) {
    auto* event = loadEventQueue.front();
    loadEventQueue.pop_front();
    LoadEvent(*event);
  }
}
