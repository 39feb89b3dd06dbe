#pragma once
#include "battle/packages/AttackReleasePackage.h"
#include "battle/simulation/SimulationBattleManager.h"
#include "battle/units/BattleHero.h"
#include "battle/units/moves/BHFunctionMgr.h"

class SkillProjectile;

// A unit of the show. It plays its skills without any record; each action of a hero deals half of its real damage.
class SimulationBattleHero : public BattleHero {
 public:
  void Init(const SimulationFightHero& hero, FightCampEnum side);
  void SimulateOnceAction(BattleHero* target, int skillIndex);  // nothing, where it has no such skill
  bool IsInAction() const { return inAction; }
  void OnFrame() override;

  int fightPos = 0;

 private:
  Routine PlaySkill(BattleHeroSkill& skill);
  void StartCloseUp(BattleHeroSkill& skill);
  void OnSkillCloseUpOver();
  Routine PlayHit(BattleHeroSkill& skill);
  void DealHit(AttackReleasePackage& package);

  void DealAttackReleasePackage(AttackReleasePackage& package);
  bool DealDamage(const BattleHeroSkillRelease& release);  // whether it is one of the mighty blows
  void ShowHit(BattleHero& target, const ReleaseEffectCell& effect, const BattleHeroSkillRelease& release,
               bool isMighty) const;

  void ShootProjectile(BattleHeroSkillRelease& release);
  void OnProjectileColliderTarget(SkillProjectile& projectile, BattleHero& target);
  void OnProjectileDisappear(SkillProjectile& projectile);
  void EndProjectiles();
  AttackReleasePackage* GetReleasePackage(const BattleHeroSkillRelease* release);

  std::vector<int> skillIds;
  std::optional<BHFunctionMgr> bhFunctionMgr;
  Handle<BattleHero> targetHero;
  std::deque<AttackReleasePackage> allReleasePackages;
  std::vector<Handle<SkillProjectile>> projectileCache;
  Vec3 specialViewPosCache;
  int64_t allDamage = 0, curDamage = 0;  // of one action: at most, and so far
  float projectileTimeoutPass = 0;
  bool inAction = false;
};
