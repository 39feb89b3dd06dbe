#pragma once
#include "battle/units/places/BattleHeroTransform.h"

// Where the board has put it, unless it fights a duel.
class BattleHeroTransformWarChess : public BattleHeroTransform {
 public:
  using BattleHeroTransform::BattleHeroTransform;
  static bool IsWCSinglePkHero(const BattleHero& hero);

  void ResetPosition() override;
  Vec3 GetDefaultStandPosition() const override;
  Vec3 GetDefaultStandEuler() const override;
  Vec3 ParseStandPos(const FightSkillExport* curExport, const BattleHeroSkill& curSkill) const override;
};
