#pragma once
#include <memory>

#include "base/maths/Vectors.h"
#include "battle/FightType.h"

class BattleHero;
class BattleHeroSkill;
struct FightSkillExport;

// Where a unit stands, where it looks, and from where it casts. Each kind of fight has its own answers.
class BattleHeroTransform {
 public:
  explicit BattleHeroTransform(BattleHero& hero) : battleHero(hero) {}
  virtual ~BattleHeroTransform() = default;

  void LockPosition(Vec3 pos) { fixedPosition = pos, isLockPosition = true; }
  void UnlockPosition() { isLockPosition = false; }
  virtual void ResetPosition();  // onto the field, at the two below
  virtual Vec3 GetDefaultStandPosition() const = 0;
  virtual Vec3 GetDefaultStandEuler() const = 0;
  virtual Vec3 ParseStandPos(const FightSkillExport* curExport, const BattleHeroSkill& curSkill) const = 0;

  bool isLockPosition = false;
  Vec3 fixedPosition;

 protected:
  static BattleHero* MainTargetOf(const FightSkillExport* curExport);

  BattleHero& battleHero;
};

struct BattleHeroTransformFactory {
  static std::unique_ptr<BattleHeroTransform> GetBattleHeroTransform(BattleHero& hero, FightType fightType);
};
