#include "scene/SceneManager.h"

#include "base/Log.h"
#include "network/Talk.h"
#include "protocol/scene.h"

const std::string& SceneManager::CurrentSceneName() {
  static const std::string none;
  const auto& scene = Instance().currentScene;
  return scene ? scene->SceneName : none;
}

msg::SceneMapTypeEnum SceneManager::CurrentSceneType() {
  const auto& scene = Instance().currentScene;
  return scene ? scene->SceneType : msg::SceneMapTypeEnum::MAP_INVAILD;
}

void SceneManager::RequestBack2PreScene() { Tell(msg::CSScenePreEnter{}); }
void SceneManager::TransferSceneWithBar(TransferType, int, int, bool) { NOT_BUILT("transfers to other scenes"); }
