#pragma once
#include <string>

class SceneManager {
 public:
  static const std::string& CurrentSceneName();  // "" while there is none
  static void RequestBack2PreScene();            // back to where the player was
};
