/*
 * Runs one load routine for each resource and folds the outcomes into a single state. OnBegin
 * counts a task, and OnComplete or OnFail settles it through Settle.
 */
#include "assets/load_events/BundleLoadEvent.h"

#include "assets/AssetLoadHelper.h"
#include "assets/load_events/LoadEventManager.h"

void BundleLoadEvent::Load0() {
  resources = Resources();
  // The loop below then starts nothing, so no callback would ever set a result.
  if (resources.empty()) loadResult = LoadEventState::Error;
  auto& helper = AssetLoadHelper::Instance();
  const OnResourceLoadBegin begin{this, &BundleLoadEvent::OnBegin};
  const OnResourceLoadComplete complete{this, &BundleLoadEvent::OnComplete};
  const OnResourceLoadFail fail{this, &BundleLoadEvent::OnFail};
  for (auto& [path, type, isPooled, state, isHeld, load] : resources) {
    load = manager.StartCoroutine(isPooled ? helper.LoadBundleObjectAsync(path, begin, complete, type, fail)
                                           : helper.LoadBundleObjectAsyncNoPool(path, begin, complete, fail));
  }
}

void BundleLoadEvent::OnBegin(const std::string& path) {
  loadPathCache.push_back(path);
  LoadTool().AddTask(path, Find(path).type);
}

void BundleLoadEvent::OnFail(const std::string& path) {
  // A load that was accepted but failed still has a reference, which Unload0 must give back.
  Find(path).isHeld = AssetManager::Instance().WillLoadAsset(path);
  Settle(path, LoadEventState::Error);
}

void BundleLoadEvent::Settle(const std::string& path, LoadEventState state) {
  LoadTool().CompleteTask(path);
  Find(path).state = state;
  const auto has = [&](LoadEventState wanted) {
    return std::ranges::find(resources, wanted, &Resource::state) != resources.end();
  };
  // A model that is loaded while its animations are not keeps the event waiting; if the animations
  // then fail, the whole event becomes an error.
  if (has(LoadEventState::Loading)) return;
  loadResult = has(LoadEventState::Error) ? LoadEventState::Error : LoadEventState::Loaded;
}

void BundleLoadEvent::Unload0() {
  for (auto& [path, type, isPooled, state, isHeld, load] : std::exchange(resources, {})) {
    load.Stop();
    // A stopped routine reports nothing more, so its task is completed here, before RemoveTask can
    // erase the entry.
    if (state == LoadEventState::Loading) LoadTool().CompleteTask(path);
    if (isHeld) AssetLoadHelper::Instance().UnloadBundleObject(path, isPooled ? type : AssetType::Other);
    LoadTool().RemoveTask(path);
  }
}
