#pragma once
#include "engine/nodes/Scene.h"

enum class SceneMode {
  Single,  // all nodes but the surviving ones are destroyed first
  Added
};

// A scene on its way in or out: `co_await *LoadScene("Town");` The next frame does it, whether or not somebody waits.
class SceneRequest {
 public:
  bool Done() const { return done; }
  bool Failed() const { return done && !succeeded; }

 private:
  friend class SceneQueue;
  std::function<bool()> act;
  int64_t frame = 0;
  bool done = false, succeeded = false;
};

// By name, from any open bundle. One that is unknown, or whose bundle is closed, fails and changes nothing. "empty"
// and "nav" always exist.
std::shared_ptr<SceneRequest> LoadScene(std::string name, SceneMode mode = SceneMode::Single);
std::shared_ptr<SceneRequest> UnloadScene(std::string name);  // never the only one
bool LoadSceneNow(std::string_view name, SceneMode mode = SceneMode::Single);

std::vector<Scene*> Scenes();
Scene* FindScene(std::string_view name);  // an open one
Scene& ActiveScene();                     // where new top nodes go
void SetActiveScene(Scene& scene);
