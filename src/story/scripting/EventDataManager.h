#pragma once
#include <map>
#include <string>

#include "base/Callback.h"
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

enum class StorySystemType { Scene, Task };

// Loads the stories of scenes and of tasks.
class EventDataManager : public Singleton_Plano<EventDataManager> {
 public:
  // False, and nobody is told, for one that is there already.
  bool LoadSceneConfig(StorySystemType, const std::string& /*name*/, Callback<void(bool)> /*loadFinish*/) {
    NOT_BUILT("the stories of tasks");
    return false;
  }
  void UnLoadSceneConfig(const std::string& /*name*/) { NOT_BUILT("the stories of tasks"); }
  void RegisterStoryEnvironmentKeyValue(const std::string& /*name*/, const std::map<std::string, std::string>&) {
    NOT_BUILT("the stories of tasks");
  }
};
