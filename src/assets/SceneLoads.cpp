/*
 * Brings scenes in one at a time. A load waits until no turn is taken, takes one itself, lets
 * LoadInTurn do the steps and then reports through its callback. The turn ends in a scope guard,
 * so a routine abandoned halfway still lets the next load in and gives back an asset whose scene
 * never arrived. Clear raises a counter that loads compare after their waits, which is how older
 * ones learn that they are void.
 */
#include "assets/SceneLoads.h"

#include "assets/AssetManager.h"
#include "assets/BundleUtil.h"
#include "base/Log.h"
#include "engine/scenes/Scenes.h"
#include "startup/updates/ProgressiveDownloadGate.h"

namespace {
constexpr std::string_view EmptySceneName = "empty", EmptyNavSceneName = "nav";

void SetActive(const Scene& scene, bool active) {
  // Loops over a copy of the roots, so the scene's own list may change while nodes are switched; a
  // root destroyed meanwhile is skipped through its handle.
  for (const Handle<Node> root : std::vector<Handle<Node>>(scene.Roots().begin(), scene.Roots().end())) {
    if (root) root->SetActive(active);
  }
}

void HideOthers(std::string_view name) {
  for (const Scene* scene : Scenes()) {
    if (scene->name != name) SetActive(*scene, false);
  }
}

void Tell(const SceneCallback& then, const std::string& path, bool succeeded) {
  Guarded("load scene callback error at " + path, [&] { then(path, succeeded); });
}
}

Routine SceneLoads::Load(std::string path, bool additive, SceneCallback then) {
  if (path.empty()) co_return Tell(then, path, false);
  if (!ProgressiveDownloadGate::IsSceneAllowed(path)) {
    ProgressiveDownloadGate::NotifyBlocked(path);
    co_return Tell(then, path, false);
  }
  Log::Info("load {} scene before", path);
  const auto name = BundleUtil::GetAssetNameFromAssetPath(path);
  // Noted before the wait: if Clear runs in the meantime, the counts differ and this load answers
  // false without starting.
  const int clearsBefore = clears;
  co_await Until([this] { return !IsLoading(); });
  if (clears != clearsBefore) co_return Tell(then, path, false);
  // Looked up only after the wait, since the load before this one may have opened the same scene.
  // Showing it again takes no further asset reference.
  if (Scene* open = FindScene(name)) {
    SetActiveScene(*open);
    HideOthers(name);
    SetActive(*open, true);
    co_return Tell(then, path, true);
  }

  bool succeeded = false;
  {
    // Turn numbers are not reused. If Clear cuts off turn 4 and another load takes turn 5, the
    // late EndTurn(4) finds currentTurn at 5 and leaves the new load alone.
    const int turn = currentTurn = ++lastTurn;
    Scope end;  // also when the caller goes in the middle of it
    end.Add([turn, me = Handle(this)] {
      if (me) me->EndTurn(turn);
    });
    co_await LoadInTurn(path, name, additive, succeeded);
  }
  if (succeeded) Log::Info("load {} scene over", path);
  Tell(then, path, succeeded);
}

Routine SceneLoads::LoadInTurn(const std::string& path, const std::string& name, bool additive, bool& succeeded) {
  const auto engineIsDone = [this] { return !IsEngineLoading(); };
  const auto mode = additive ? SceneMode::Added : SceneMode::Single;
  const bool hasAsset = name != EmptyNavSceneName;
  const auto isCleared = [this, before = clears] { return clears != before; };
  if (!additive) HideOthers(name);
  if (hasAsset && Holds(path)) co_return;
  if (!additive) {
    // The empty scene replaces what was there before the loop below releases the assets held for
    // earlier scenes.
    request = LoadScene(std::string(EmptySceneName));
    co_await Until(engineIsDone);
    co_await NextFrame();
    if (isCleared()) co_return;
  }
  if (hasAsset) {
    if (!assets.LoadAsset(path, AssetManager::SYNC_PRIORITY_THRESHOLD)) co_return;
    // From here until the scene is in, EndTurn gives this asset back if the load stops early.
    unfinished = path;
  }
  while (!additive && !loadedSceneAssetPaths.empty()) Release(loadedSceneAssetPaths.back());
  if (hasAsset) {
    loadedSceneAssetPaths.push_back(path);
    // Also ends when the asset manager no longer means to load the asset; without that, a dropped
    // load would wait forever.
    co_await Until([&] { return assets.IsAssetLoaded(path) || !assets.WillLoadAsset(path); });
    if (isCleared()) co_return;
  }
  // The local pointer keeps the result readable below even when Clear resets the member during the
  // waits.
  const auto entering = request = LoadScene(name, mode);
  co_await Until(engineIsDone);
  co_await NextFrame();
  succeeded = !isCleared() && !entering->Failed();
  if (succeeded) unfinished.clear();
}

void SceneLoads::EndTurn(int turn) {
  if (currentTurn != turn) return;
  currentTurn = 0;
  if (!unfinished.empty()) Release(std::exchange(unfinished, {}));
}

bool SceneLoads::IsEngineLoading() const { return request && !request->Done(); }

bool SceneLoads::Holds(const std::string& path) const {
  return std::ranges::any_of(loadedSceneAssetPaths, [&](auto& held) { return text::SameIgnoringCase(held, path); });
}

void SceneLoads::Release(const std::string& path) {
  const auto held = std::ranges::find(loadedSceneAssetPaths, path);
  if (held == loadedSceneAssetPaths.end()) return;
  // Copied because the argument may refer to the very element erased next, as when LoadInTurn
  // passes the last one.
  const auto released = *held;
  loadedSceneAssetPaths.erase(held);
  assets.UnloadAsset(released);
}

Routine SceneLoads::Unload(std::string name) {
  co_await Until([this] { return !IsEngineLoading(); });  // it may be on its way still
  if (FindScene(name)) co_await *UnloadScene(name);
  // The caller may give either the full path or the bare scene name.
  const auto held = std::ranges::find_if(loadedSceneAssetPaths, [&](const std::string& path) {
    return path == name || BundleUtil::GetAssetNameFromAssetPath(path) == name;
  });
  if (held != loadedSceneAssetPaths.end()) Release(*held);
  co_await NextFrame();
  FreeUnused();
}

void SceneLoads::Clear() {
  // Loads from before this call stop at their next comparison, while the zeroed turn lets a new
  // load begin at once.
  ++clears;
  loadedSceneAssetPaths.clear();
  unfinished.clear();
  currentTurn = 0;
  request = nullptr;
}
