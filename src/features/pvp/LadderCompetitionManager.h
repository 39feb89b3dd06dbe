#pragma once
#include "base/Log.h"

// The season of the ladder's best.
struct LadderCompetitionManager {
  static bool IsInSeasonTime() {
    NOT_BUILT("the times of the ladder's top war");
    return false;
  }
};
