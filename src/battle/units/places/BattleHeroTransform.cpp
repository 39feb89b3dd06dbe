/*
 * Puts a unit on the field, finds the main target of a skill's export, and chooses the placement
 * class for a kind of fight. ResetPosition asks the virtual getters for both values, so a subclass
 * that overrides only those is placed by them too.
 */
#include "battle/units/places/BattleHeroTransform.h"

#include "battle/exports/FightSkillExport.h"
#include "battle/simulation/BattleHeroTransformSimulation.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "battle/units/places/BattleHeroTransformNormal.h"
#include "battle/units/places/BattleHeroTransformWarChess.h"

void BattleHeroTransform::ResetPosition() {
  Battlefield::Put(battleHero.node, Battlefield::Centre(), GetDefaultStandPosition(), GetDefaultStandEuler());
}

BattleHero* BattleHeroTransform::MainTargetOf(const FightSkillExport* curExport) {
  // Null without an export, so callers need a place to fall back to.
  return curExport ? Battlefield::Unit(curExport->mainTarget) : nullptr;
}

std::unique_ptr<BattleHeroTransform> BattleHeroTransformFactory::GetBattleHeroTransform(BattleHero& hero,
                                                                                        FightType fightType) {
  if (fightType == FightType::WarChess) return std::make_unique<BattleHeroTransformWarChess>(hero);
  if (fightType == FightType::SimulationBattle) return std::make_unique<BattleHeroTransformSimulation>(hero);
  // Any kind of fight not named above stands in formation.
  return std::make_unique<BattleHeroTransformNormal>(hero);
}
