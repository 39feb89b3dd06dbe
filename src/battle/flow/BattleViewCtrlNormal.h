#pragma once
#include "battle/flow/BattleViewCtrl.h"

class BattleViewCtrlNormal : public BattleViewCtrl {
 public:
  using BattleViewCtrl::BattleViewCtrl;
  void InitState() override;
};
