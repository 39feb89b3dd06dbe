#include "scene/SceneManager.h"

#include "base/Log.h"

const std::string& SceneManager::CurrentSceneName() {
  static const std::string none;
  return none;
}

void SceneManager::RequestBack2PreScene() { NOT_BUILT("returning to the scene before"); }
