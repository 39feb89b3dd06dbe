#pragma once
#include "base/Log.h"

// Leads new players through the game.
class GuideManagerBase {
 public:
  static bool Running() {
    NOT_BUILT("tutorials");
    return false;
  }
  static int UnfinishedGuideCount() {
    NOT_BUILT("tutorials");
    return 0;
  }
};
