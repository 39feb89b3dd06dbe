/*
 * Gives read access to what sits on a template's root, without spawning a node.
 */
#pragma once
#include "assets/AssetManager.h"
#include "assets/load_events/BundleLoadEvent.h"
#include "engine/templates/Template.h"

// For what a template holds; no copy of it is made.
class GameObjectInfoLoadEvent : public PathLoadEvent<LoadEventType::GAMEOBJECT_INFO, LoadEventBase> {
 public:
  using PathLoadEvent::PathLoadEvent;
  const std::string& GetGameObjPath() const { return Path(); }

  template <class T>
  const T* GetInfo() const {
    // The returned pointer points into the template, so use it only while this event is kept
    // loaded.
    const auto loaded = IsLoadComplete() ? AssetManager::Instance().GetAsset<Template>(Path()) : nullptr;
    return loaded ? loaded->Root().Get<T>() : nullptr;
  }

 private:
  void Load0() override;
  void Unload0() override;
  void OnLoaded(const std::shared_ptr<Asset>& asset);

  // Whether Load0 obtained a reference that Unload0 has yet to give back.
  bool isHeld = false;
};
