/*
 * Carries fight records and their fight type, Challenge unless set otherwise.
 */
#pragma once
#include "battle/FightType.h"
#include "protocol/integral_arena.h"

struct CombatLogPageParam {
  std::vector<msg::Ref<msg::PVPFightRecord>> list = {};
  FightType type = FightType::Challenge;
};
