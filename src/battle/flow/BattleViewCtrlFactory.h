#pragma once
#include "battle/FightType.h"

class BattleViewCtrl;
class BattleViewManager;

struct BattleViewCtrlFactory {
  // With its states, and in none of them.
  static std::shared_ptr<BattleViewCtrl> GetBattleViewCtrl(BattleViewManager& manager, FightType fightType);
};
