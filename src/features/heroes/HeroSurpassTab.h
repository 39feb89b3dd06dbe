#pragma once
#include "base/Log.h"

// Where a hero gains stars.
class HeroSurpassTab {
 public:
  static bool IsHeroCanSurpass(int /*heroId*/) {
    NOT_BUILT("whether a hero can gain a star");
    return false;
  }
};
