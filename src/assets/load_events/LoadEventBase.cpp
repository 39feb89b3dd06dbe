/*
 * Counts references around Load0 and Unload0, so users share one load. A failed event is not tried
 * again until its last reference is gone.
 */
#include "assets/load_events/LoadEventBase.h"

#include "assets/load_events/LoadEventManager.h"

LoadEventBase::LoadEventBase(LoadEventManager& manager) : manager(manager), instanceID(manager.GenerateInstanceID()) {}

LoadTools& LoadEventBase::LoadTool() const { return *manager.LoadTool(); }

void LoadEventBase::Load() {
  ++refCount;
  if (loadResult != LoadEventState::None) return;
  // Set before Load0, which may already store a final result.
  loadResult = LoadEventState::Loading;
  Load0();
}

void LoadEventBase::Unload() {
  if (--refCount > 0 || loadResult == LoadEventState::None) return;
  Unload0();
  loadResult = LoadEventState::None;
}
