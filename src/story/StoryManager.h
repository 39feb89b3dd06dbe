#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"
#include "scene/level/hazards/RSBuffManager.h"

// Runs the stories of the current scene.
class StoryManager : public Singleton_Plano<StoryManager> {
 public:
  bool state = false;  // whether stories may run

  bool StoryInRunning() const {
    NOT_BUILT("the stories of scenes");
    return false;
  }
  void Update(float /*seconds*/) {
    NOT_BUILT("the stories of scenes, and the pages that they hide");
    RSBuffManager::Instance().Update();
  }
  void Clear() { state = false; }
};
