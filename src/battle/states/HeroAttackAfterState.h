#pragma once
#include "battle/states/BattleState.h"

// Shows what follows a turn, and is left at once.
class HeroAttackAfterState : public BattleState {
 public:
  using BattleState::BattleState;
  void Enter() override;
};
