#pragma once
#include <cstdint>
#include <string>

#include "battle/BattleDisplay.h"

namespace msg {
struct FightHero;
struct FightRole;
}

// A player in a fight. Who leads monsters has no id.
struct BattleRole {
  BattleRole() = default;
  BattleRole(const msg::FightRole& role, FightCampEnum camp);
  BattleRole(int64_t pid, const msg::FightHero& summoned);

  int64_t uid = 0;
  int sid = 0;
  std::string nickName;
  int styleId = 0, level = 0;
  int baseCamp = 0;                          // as the server counts
  FightCampEnum camp = FightCampEnum::Left;  // as it is shown
  int autoState = 0;
};
