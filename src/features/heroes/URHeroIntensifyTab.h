#pragma once
#include "base/Log.h"

// Where the rarest heroes gain their stars.
class URHeroIntensifyTab {
 public:
  static bool IsHeroCanIntensify(int /*heroId*/) {
    NOT_BUILT("whether one of the rarest heroes can grow");
    return false;
  }
};
