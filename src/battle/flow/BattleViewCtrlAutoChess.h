#pragma once
#include "battle/flow/BattleViewCtrlNormal.h"

// A round of auto-chess: a recording, which must end in time.
class BattleViewCtrlAutoChess : public BattleViewCtrlNormal {
 public:
  using BattleViewCtrlNormal::BattleViewCtrlNormal;
  void InitState() override;
  void Accelerate() override { ForceThrough(0); }
};
