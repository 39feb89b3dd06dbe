#pragma once
#include "battle/states/BattleState.h"

// The talk that opens a battle, then the sign that it begins. A server that has gone ahead cuts both short.
class BattlePlotState : public BattleState {
 public:
  using BattleState::BattleState;
  void Enter() override;
  void Update() override;
  static bool IsPlotIdValid(int plotId);

 private:
  enum class BattlePlotStep { Plot, ShowEffect, Done };
  void ShowEffect();
  void SkipPlotState();

  BattlePlotStep curStep = BattlePlotStep::Plot;
  float showEffectDelta = 0;
};
