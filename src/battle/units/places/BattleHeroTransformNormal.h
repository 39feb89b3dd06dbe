#pragma once
#include "battle/units/places/BattleHeroTransform.h"

// In the formation, unless a buff holds it elsewhere.
class BattleHeroTransformNormal : public BattleHeroTransform {
 public:
  using BattleHeroTransform::BattleHeroTransform;
  Vec3 GetDefaultStandPosition() const override;
  Vec3 GetDefaultStandEuler() const override;
  Vec3 ParseStandPos(const FightSkillExport* curExport, const BattleHeroSkill& curSkill) const override;
};
