#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

// Runs the stories of the current scene.
class StoryManager : public Singleton_Plano<StoryManager> {
 public:
  void Update(float /*seconds*/) { NOT_BUILT("the stories of scenes, and the pages that they hide"); }
};
