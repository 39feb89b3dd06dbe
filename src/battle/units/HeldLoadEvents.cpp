/*
 * Collects the load events sent during a request and holds them until they are unloaded.
 */
#include "battle/units/HeldLoadEvents.h"

#include "assets/load_events/LoadEventManager.h"
#include "battle/units/Battlefield.h"

void HeldLoadEvents::Take(const std::function<void()>& request) {
  auto& loads = Battlefield::Loads();
  loads.BeginCatchLoadEvents();
  request();
  // Appends, so several calls of Take add up.
  if (const auto* caught = loads.GetCatchLoadEvents()) events.insert(events.end(), caught->begin(), caught->end());
  loads.EndCatchLoadEvents();
}

bool HeldLoadEvents::AreFinished() const {
  // Events that are gone count as finished, and so does an empty list.
  return std::ranges::all_of(
      events, [](const LoadEventBase* event) { return !event || event->IsLoadComplete() || event->IsLoadFailed(); });
}

void HeldLoadEvents::Release() {
  // The list is emptied first, so a second call unloads nothing.
  for (LoadEventBase* event : std::exchange(events, {})) {
    if (event) event->Unload();
  }
}
