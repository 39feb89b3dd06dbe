#pragma once
#include <map>

#include "framework/core/Singleton_Plano.h"
#include "scene/SceneBase.h"

// Keeps one scene object for each map type.
class SceneFactory : public Singleton_Plano<SceneFactory> {
 public:
  using Maker = std::shared_ptr<SceneBase> (*)();
  static void Enter(msg::SceneMapTypeEnum type, Maker make);

  std::shared_ptr<SceneBase> GetScene(const TableSceneClient& row, Any extra);  // initialised for that row
  std::vector<std::string_view> PageNames() const;                              // of all that were handed out

 private:
  std::map<int, std::shared_ptr<SceneBase>> scenes;
};

// A class of scenes enters itself in its source file: `static SceneClass<SceneTown> townEntry{MAP_TYPE_CITY};`
template <std::derived_from<SceneBase> T>
struct SceneClass {
  explicit SceneClass(msg::SceneMapTypeEnum type) {
    SceneFactory::Enter(type, []() -> std::shared_ptr<SceneBase> { return std::make_shared<T>(); });
  }
};
