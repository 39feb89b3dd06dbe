#include "engine/scenes/Scenes.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "base/The.h"
#include "engine/bundles/FindAsset.h"
#include "engine/nodes/Engine.h"
#include "engine/nodes/Life.h"
#include "engine/scenes/SceneAsset.h"
#include "engine/templates/Template.h"

namespace {
constexpr std::string_view alwaysThere[] = {"empty", "nav"};

Result<std::shared_ptr<Asset>> ReadScene(std::string_view bytes, const std::string&) {
  auto written = form::Read(bytes);
  if (!written) return std::unexpected(written.error());
  auto scene = std::make_shared<SceneAsset>();
  scene->nodes = std::move(*written);
  return scene;
}
AssetMaker maker{AssetType::Scene, &ReadScene};

// A node may ask for the next scene in the very call that ends it, and then still knows its own scene.
struct ClosedScenes {
  std::vector<std::unique_ptr<Scene>> scenes;
};

void Empty(Scene& scene) {
  constexpr int mostRounds = 10;  // nodes may make others in their last calls
  for (int round = 0; round < mostRounds && !scene.Roots().empty(); ++round) {
    for (Handle<Node> root : std::vector<Handle<Node>>(scene.Roots().begin(), scene.Roots().end())) DestroyNow(root);
  }
}

void Close(std::unique_ptr<Scene> scene) {
  Empty(*scene);
  The<ClosedScenes>().scenes.push_back(std::move(scene));
}
}

class SceneQueue : public Object {
 public:
  SceneQueue() { TheEngine().At(Step::HandOver).Add({this, &SceneQueue::Work}); }

  std::shared_ptr<SceneRequest> Add(std::function<bool()> act) {
    auto request = std::make_shared<SceneRequest>();
    request->act = std::move(act);
    request->frame = TheClock().frame;
    waiting.push_back(request);
    return request;
  }

 private:
  std::vector<std::shared_ptr<SceneRequest>> waiting;

  void Work() {
    for (auto& closed : std::exchange(The<ClosedScenes>().scenes, {})) Empty(*closed);
    for (auto& request : std::exchange(waiting, {})) {
      if (request->frame == TheClock().frame) {
        waiting.push_back(request);
        continue;
      }
      Guarded("scene", [&] { request->succeeded = request->act(); });
      request->done = true;
    }
  }
};

bool LoadSceneNow(std::string_view name, SceneMode mode) {
  auto asset = std::dynamic_pointer_cast<SceneAsset>(TheAssetSources().FindByName(name, AssetType::Scene));
  if (!asset && std::ranges::find(alwaysThere, name) == std::end(alwaysThere)) {
    Log::Warning("there is no scene \"{}\"", name);
    return false;
  }
  auto& open = The<OpenScenes>();
  if (mode == SceneMode::Single) {
    for (auto& old : std::exchange(open.scenes, {})) Close(std::move(old));
  }
  auto& scene = *open.scenes.emplace_back(std::make_unique<Scene>(std::string(name)));
  if (mode == SceneMode::Single) open.active = &scene;
  if (asset) Life::Enter(scene, MakeNodes(asset->nodes, scene.name));
  return true;
}

static bool Unload(std::string_view name) {
  auto& scenes = The<OpenScenes>().scenes;
  auto found = std::ranges::find(scenes, name, [](auto& scene) { return scene->name; });
  if (found == scenes.end() || scenes.size() == 1) return false;
  auto scene = std::move(*found);
  scenes.erase(found);
  if (&ActiveScene() == scene.get()) SetActiveScene(*scenes.back());
  Close(std::move(scene));
  return true;
}

std::shared_ptr<SceneRequest> LoadScene(std::string name, SceneMode mode) {
  return The<SceneQueue>().Add([name = std::move(name), mode] { return LoadSceneNow(name, mode); });
}

std::shared_ptr<SceneRequest> UnloadScene(std::string name) {
  return The<SceneQueue>().Add([name = std::move(name)] { return Unload(name); });
}

std::vector<Scene*> Scenes() {
  std::vector<Scene*> scenes;
  for (auto& scene : The<OpenScenes>().scenes) scenes.push_back(scene.get());
  return scenes;
}

Scene* FindScene(std::string_view name) {
  auto all = Scenes();
  auto found = std::ranges::find(all, name, &Scene::name);
  return found == all.end() ? nullptr : *found;
}

Scene& ActiveScene() { return *The<OpenScenes>().active; }
void SetActiveScene(Scene& scene) { The<OpenScenes>().active = &scene; }
