#pragma once

class SceneManager {
 public:
  static void RequestBack2PreScene();  // back to where the player was
};
