#pragma once
#include "features/expeditions/Expedition.h"

// Which mission the page shows, and how many the player has taken, as the list last told.
struct ExpeditionDetailPageParam {
  Expedition::Mission mission = {};
  int todayAcceptNum = 0, level = 0, doingMissionNum = 0;
  bool displayOnly = false;
};
