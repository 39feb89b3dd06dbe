#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/pvp/CombatLogPageParam.h"
#include "ui/pages/QXPage.h"

// The player's past fights against others, the last one first, to be watched again.
class CombatLogPage : public QXPage {
 public:
  using Parameter = CombatLogPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void GetFightReplayInfo(int64_t fightId) { Run(Watch(fightId)); }
  Routine Watch(int64_t fightId);

  Ui<InfiniteList> gridTran{this, "gridTran"};
  FightType _curFightType{};
};
