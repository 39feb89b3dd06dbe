/*
 * Finds where a unit of a formation stands and from where it casts. The standing place is also
 * what the base class resets to and what casting falls back on without a main target, so a change
 * to it shows in all three.
 */
#include "battle/units/places/BattleHeroTransformNormal.h"

#include "battle/presentation/ViewPositionCalc.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "queries/TableSailorModelBlo.h"

Vec3 BattleHeroTransformNormal::GetDefaultStandPosition() const {
  // The lock comes first and holds for huge units too.
  if (isLockPosition) return fixedPosition;
  if (!battleHero.isHugeUnit)
    return ViewPositionCalc::GetPositionByFpId(battleHero.fPosition.ToFPId(), battleHero.camp);
  // A huge unit has no place of its own in the grid: it stands at its camp's centre, moved by an
  // offset that depends on model and map.
  const Vec3 offset =
      TableSailorModelBlo::GetHugeModelOffset(battleHero.sailorActor->defaultModelId, Battlefield::MapId());
  return ViewPositionCalc::GetCampCenterPosition(battleHero.camp, offset);
}

Vec3 BattleHeroTransformNormal::GetDefaultStandEuler() const {
  return CommonMethod::GetDefaultStandEuler(battleHero.camp);
}

Vec3 BattleHeroTransformNormal::ParseStandPos(const FightSkillExport* curExport,
                                              const BattleHeroSkill& curSkill) const {
  const BattleHero* target = MainTargetOf(curExport);
  if (!target) return GetDefaultStandPosition();
  return BattleHeroSkill::SelectCastPosition(battleHero, *target, curSkill.skillAttackStandType,
                                             curSkill.skillAttackStandFixValue);
}
