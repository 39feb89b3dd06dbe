#pragma once
#include "base/Log.h"
#include "battle/BattleDisplay.h"

// Shows a battle.
struct BattleViewManager {
  static bool enabled() { return false; }

  static BattleSelfCampSingal SelfCampSingal() {
    NOT_BUILT("the units of a battle");
    return BattleSelfCampSingal::None;
  }
};
