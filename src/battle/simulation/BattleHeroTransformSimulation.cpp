/*
 * Places the units of the show. The resting position and rotation are looked up by fightPos, while
 * the position for a cast is chosen from the caster, the boss and the stand settings of the skill.
 */
#include "battle/simulation/BattleHeroTransformSimulation.h"

#include "battle/simulation/SimulationBattleHero.h"
#include "battle/skills/BattleHeroSkill.h"
#include "queries/SimulationBattleBlo.h"

Vec3 BattleHeroTransformSimulation::GetDefaultStandPosition() const {
  return SimulationBattleBlo::GetPosByPosId(fightPos);
}

Vec3 BattleHeroTransformSimulation::GetDefaultStandEuler() const {
  return SimulationBattleBlo::GetRotByPosId(fightPos);
}

Vec3 BattleHeroTransformSimulation::ParseStandPos(const FightSkillExport*, const BattleHeroSkill& curSkill) const {
  const auto& boss = SimulationBattleManager::Instance().boss;
  // With no boss to cast at, the unit casts from its default place.
  if (!boss) return GetDefaultStandPosition();
  return SimulationBattleManager::SelectCastPosition(battleHero, *boss, curSkill.skillAttackStandType,
                                                     curSkill.skillAttackStandFixValue, fightPos);
}
