#pragma once
#include "battle/units/states/BattleHeroState.h"

// Puts a unit in its place for an entrance.
class BattleHeroEntranceState : public BattleHeroState {
 public:
  enum class UnitEnterStep { None, Run, PlayEnter, Done };

  using BattleHeroState::BattleHeroState;
  void Enter() override;
};
