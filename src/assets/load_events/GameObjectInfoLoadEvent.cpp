/*
 * Holds one reference to a template asset. Unloading cancels the callback before it releases the
 * asset, so that a late answer cannot change the state of an unloaded event.
 */
#include "assets/load_events/GameObjectInfoLoadEvent.h"

void GameObjectInfoLoadEvent::Load0() {
  isHeld = AssetManager::Instance().LoadAssetAsync(Path(), {this, &GameObjectInfoLoadEvent::OnLoaded});
}

void GameObjectInfoLoadEvent::OnLoaded(const std::shared_ptr<Asset>& asset) {
  loadResult = asset ? LoadEventState::Loaded : LoadEventState::Error;
}

void GameObjectInfoLoadEvent::Unload0() {
  auto& assets = AssetManager::Instance();
  assets.CancleCallback(Path(), {this, &GameObjectInfoLoadEvent::OnLoaded});
  if (std::exchange(isHeld, false)) assets.UnloadAsset(Path());
}
