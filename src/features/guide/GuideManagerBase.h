#pragma once
#include "base/Callback.h"
#include "base/Log.h"

// Leads new players through the game.
class GuideManagerBase {
 public:
  static bool Running() { return running; }
  static void Initialize(Callback<void()> initEndCallback) {
    NOT_BUILT("the tutorial begins with the player's data");
    initEndCallback();
  }
  static int UnfinishedGuideCount() {
    NOT_BUILT("tutorials");
    return 0;
  }

  static bool IsGuideComplete(int /*guideId*/) {
    NOT_BUILT("tutorials");
    return true;
  }
  static void StartGuide(int /*guideId*/) { NOT_BUILT("tutorials"); }  // in place of any other

 protected:
  static inline bool running = false;  // a tutorial is under way
};
