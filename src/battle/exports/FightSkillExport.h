#pragma once
#include <map>

#include "battle/exports/FightExport.h"

namespace msg {
struct RoundExport;
struct SkillCellExport;
struct SkillExport;
}

// One use of a skill. What a buff of the same use has caused hangs under that buff's record.
struct FightSkillExport {
  explicit FightSkillExport(const msg::SkillExport& skillExport);
  const FightBuffArgs* GetFightBuffArgs(int buffId, int64_t buffUid) const;

  int roundNum = 0;
  _SingleHero hero, mainTarget;
  _SingleSkill skill;
  std::vector<_SingleHero> exportTargets, killUnits;
  int comboTargetNum = 0;
  FightExports skillCost, allExports;
  std::vector<FightBuffArgs> buffArgs;
  std::map<_SingleHero, std::map<int, double>> finalValueCache;        // by property: where the server leaves each unit
  bool isTeleportAttackBefore = false, isTeleportAttackAfter = false;  // chained to the action of another unit
};

// Records outside of a skill, in the order in which they are applied. None hangs under another.
FightExports ExportsOf(const msg::RoundExport& round);
FightExports ExportsOf(const msg::SkillCellExport& cell);
