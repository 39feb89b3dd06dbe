/*
 * Loads one template by its path and spawns copies of it on request. Spawning gives null until the
 * load has succeeded, so callers must check the result.
 */
#pragma once
#include "assets/AssetLoadHelper.h"
#include "assets/load_events/BundleLoadEvent.h"

class GameObjectLoadEvent : public PathLoadEvent<LoadEventType::GAMEOBJECT, BundleLoadEvent> {
 public:
  using PathLoadEvent::PathLoadEvent;
  const std::string& GetGameObjPath() const { return Path(); }

  Node* SpawnGameObject() const {  // a copy from the pool
    return IsLoadComplete() ? AssetLoadHelper::Instance().SpawnBundleObject(Path()) : nullptr;
  }

 private:
  std::vector<Resource> Resources() override { return {{Path(), AssetType::Template}}; }
};
