#pragma once
#include <string>

#include "framework/core/Singleton_Plano.h"

class SceneBase {
 public:
  int SceneID = 0;
};

class SceneManager : public Singleton_Plano<SceneManager> {
 public:
  std::shared_ptr<SceneBase> currentScene;  // none before the first one and between two

  static const std::string& CurrentSceneName();  // "" while there is none
  static void RequestBack2PreScene();            // back to where the player was
};
