#include "scene/SceneManager.h"

#include "base/Log.h"

const std::string& SceneManager::CurrentSceneName() {
  static const std::string none;
  const auto& scene = Instance().currentScene;
  return scene ? scene->SceneName : none;
}

msg::SceneMapTypeEnum SceneManager::CurrentSceneType() {
  const auto& scene = Instance().currentScene;
  return scene ? scene->SceneType : msg::SceneMapTypeEnum::MAP_INVAILD;
}

void SceneManager::RequestBack2PreScene() { NOT_BUILT("returning to the scene before"); }
void SceneManager::TransferSceneWithBar(TransferType, int, int, bool) { NOT_BUILT("transfers to other scenes"); }
