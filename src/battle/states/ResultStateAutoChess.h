#pragma once
#include "battle/states/BattleState.h"

// The winners cheer where they stand; there is no result screen.
class ResultStateAutoChess : public BattleState {
 public:
  using BattleState::BattleState;
  void Enter() override;
  void Update() override;

 private:
  float playResultAniLength = 0;
};
