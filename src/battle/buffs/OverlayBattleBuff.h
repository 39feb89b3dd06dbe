/*
 * Holds the stacks in a map keyed by uid, so a walk over them follows the uids and not the time of
 * mounting. The gathered records stay here after the stack that brought them has gone.
 */
#pragma once
#include <map>

#include "battle/buffs/BattleBuffBase.h"
#include "battle/buffs/SingleBuff.h"

// All applications of one stacking buff on one unit.
class OverlayBattleBuff : public BattleBuffBase {
 public:
  using Stacks = std::map<int64_t, std::shared_ptr<SingleBuff>>;

  void Mount(const OnBuffExport& record) override;
  void UnMount(const OffBuffExport& record) override;
  void Effect() override;

  const FightExports& GetOnExport() const override { return onBuffExport; }
  const FightExports& GetOffExport() const override { return offBuffExport; }
  bool IsContainBuffUid(int64_t uid) const override { return buffGroups.contains(uid); }

  // Counts the stacks beyond maxOverlayNum too.
  int overlayNum() const { return static_cast<int>(buffGroups.size()); }
  std::vector<int64_t> GetBuffUids() const;
  const Stacks& GetBuffGroupData() const { return buffGroups; }

  // Read from the row, so it stays 0 without one.
  int maxOverlayNum = 0;  // more are not shown

 private:
  void ParseBuffFunctions(const TableBuffView& view) override;

  Stacks buffGroups;
  // Of the last stack that was mounted; 0 before the first.
  int index = 0;
  FightExports onBuffExport, offBuffExport;
};
