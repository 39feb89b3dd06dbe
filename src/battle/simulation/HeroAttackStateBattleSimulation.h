#pragma once
#include "battle/states/BattleState.h"

// The heroes attack twice, group beside group, and the boss answers twice. The panel ends the show.
class HeroAttackStateBattleSimulation : public BattleState {
 public:
  using BattleState::BattleState;
  void Enter() override;
};
