#pragma once
#include "battle/states/BattleState.h"
#include "engine/routines/Routine.h"

// Loads ground, panel and units of the show. It waits for no server.
class ResLoadStateBattleSimulation : public BattleState {
 public:
  using BattleState::BattleState;
  void Enter() override;

 private:
  Routine Load();
};
