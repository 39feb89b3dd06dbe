/*
 * Plain data kept apart from the page, so that an opener can do without the page's header.
 */
#pragma once
#include "protocol/home_land.h"

// For "HomeBattlePlayback".
struct HomeBattlePlaybackArgs {
  int fightType = msg::HomeLogType::AttackRob;  // or DefendRob
  std::string enermyName{};
  std::vector<msg::Ref<msg::HomeLandClientFightResult>> results{};
};
