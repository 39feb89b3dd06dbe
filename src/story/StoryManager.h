#pragma once
#include "framework/core/Singleton_Plano.h"

class StoryCollection;

// Runs the stories of the current scene.
class StoryManager : public Singleton_Plano<StoryManager> {
 public:
  bool state = false;               // whether stories may run
  bool isInStory = false;           // one of them is running its commands
  bool ShowLoadingAllTime = false;  // until a story has made the scene ready

  bool StoryInRunning() const { return isInStory; }
  void LoadStory(std::shared_ptr<StoryCollection> stories);
  void Update(float seconds);
  void Clear();

 private:
  std::vector<std::shared_ptr<StoryCollection>> collections;
};
