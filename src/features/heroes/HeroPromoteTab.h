#pragma once
#include "base/Log.h"

// Where a hero with all stars is promoted.
class HeroPromoteTab {
 public:
  static bool IsHeroCanPromote(int /*heroId*/) {
    NOT_BUILT("whether a hero can be promoted");
    return false;
  }
};
