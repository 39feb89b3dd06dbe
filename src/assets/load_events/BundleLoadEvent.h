#pragma once
#include "assets/load_events/LoadEventBase.h"
#include "engine/nodes/Asset.h"
#include "engine/routines/Routine.h"

// Loads resources through the load helper; it is loaded once all of them are.
class BundleLoadEvent : public LoadEventBase {
 protected:
  using LoadEventBase::LoadEventBase;

  struct Resource {
    std::string path;
    AssetType type;
    bool isPooled = true;  // if its type is
    LoadEventState state = LoadEventState::Loading;
    bool isHeld = true;  // not if the load was refused
    Running load = {};
  };
  virtual std::vector<Resource> Resources() = 0;  // an error if there are none

  void Load0() override;
  void Unload0() override;

 private:
  void OnBegin(const std::string& path);
  void OnComplete(const std::string& path) { Settle(path, LoadEventState::Loaded); }
  void OnFail(const std::string& path);
  void Settle(const std::string& path, LoadEventState state);
  Resource& Find(const std::string& path) { return *std::ranges::find(resources, path, &Resource::path); }

  std::vector<Resource> resources;
};
