/*
 * Loads one material by its path. The event keeps it loaded for its users, who fetch it from the
 * asset manager and get null unless the load succeeded.
 */
#pragma once
#include "assets/AssetManager.h"
#include "assets/load_events/BundleLoadEvent.h"
#include "engine/looks/Material.h"

class MaterialLoadEvent : public PathLoadEvent<LoadEventType::MATERIAL, BundleLoadEvent> {
 public:
  using PathLoadEvent::PathLoadEvent;
  const std::string& GetMaterialResPath() const { return Path(); }

  std::shared_ptr<Material> GetMaterialAsset() const {
    return IsLoadComplete() ? AssetManager::Instance().GetAsset<Material>(Path()) : nullptr;
  }

 private:
  std::vector<Resource> Resources() override { return {{Path(), AssetType::Material}}; }
};
