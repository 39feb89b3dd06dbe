#pragma once
#include "battle/resolves/BattleResolveBase.h"

namespace msg {
struct RaidCopyData;
struct SCRunMapRaidFightFinish;
}

// One of the fights on a run map. A victory leads back onto the map, until the server settles the whole copy.
class MainCopyResolve1 : public BattleResolveBase {
 public:
  MainCopyResolve1() : BattleResolveBase(FightType::Raid_Run_Copy, settlementResult) {}
  void RegistSocketHandler() override;
  void OnBattleOver(bool isWin, const Any& param) override;
  void OnRetreat() override;
  bool IsNeedSettle() const { return closeCopy; }

 private:
  void ReceiveSCMainStoryRaidFinishFight(const msg::SCRunMapRaidFightFinish& finish);
  void EnterMainCopy() const;
  static void LeaveCopy();
  static bool IsLevelThere();

  bool closeCopy = false;
  msg::Ref<msg::RaidCopyData> raidCopyData;
};
