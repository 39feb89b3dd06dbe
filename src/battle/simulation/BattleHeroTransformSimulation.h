#pragma once
#include "battle/units/places/BattleHeroTransform.h"

// At the place that the show's table gives it; it always casts at the boss.
class BattleHeroTransformSimulation : public BattleHeroTransform {
 public:
  explicit BattleHeroTransformSimulation(BattleHero& hero, int fightPos = 0)
      : BattleHeroTransform(hero), fightPos(fightPos) {}
  Vec3 GetDefaultStandPosition() const override;
  Vec3 GetDefaultStandEuler() const override;
  Vec3 ParseStandPos(const FightSkillExport* curExport, const BattleHeroSkill& curSkill) const override;

 private:
  const int fightPos;
};
