#pragma once
#include "battle/entrance/EntranceAnim.h"
#include "battle/states/BattleState.h"
#include "engine/routines/Routine.h"

// The boss shows itself, and the camera flies over the heroes.
class EntranceStateBattleSimulation : public BattleState {
 public:
  using BattleState::BattleState;
  void Enter() override;

 private:
  Routine Play();
  Routine FlyOverField();
  void StandInPlace() const;

  EntranceAnim entranceAnim;
  bool isFlying = false;
};
