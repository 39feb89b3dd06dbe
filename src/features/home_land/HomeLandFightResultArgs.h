#pragma once
#include "protocol/home_land.h"

// For "HomeLandFightResult".
struct HomeLandFightResultArgs {
  bool isAttack = true;  // else the player's own home was attacked
  msg::Ref<msg::SCHomeLandFightSettle> fightSettle{};
  msg::Ref<msg::SCHomeLandDefenderFightSettle> defenderSettle{};
  int oldWarValue = 0, oldCanFightTimes = 0;  // before the fight
};
