/*
 * Loads one animator controller by its path. Callers fetch it from the asset manager through the
 * event and get null until the load has succeeded, and also after a failure.
 */
#pragma once
#include "assets/AssetManager.h"
#include "assets/load_events/BundleLoadEvent.h"
#include "engine/animation/Controller.h"

class AniCtrlLoadEvent : public PathLoadEvent<LoadEventType::ANIMATORCONTROLLER, BundleLoadEvent> {
 public:
  using PathLoadEvent::PathLoadEvent;
  const std::string& GetAniCtrlPath() const { return Path(); }

  std::shared_ptr<Controller> GetAnimatorController() const {
    return IsLoadComplete() ? AssetManager::Instance().GetAsset<Controller>(Path()) : nullptr;
  }

 private:
  std::vector<Resource> Resources() override { return {{Path(), AssetType::Controller}}; }
};
