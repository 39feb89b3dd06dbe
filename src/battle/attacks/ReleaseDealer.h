#pragma once
#include "battle/packages/AttackPackage.h"
#include "engine/routines/Routine.h"
#include "render/effects/ParticleObj.h"

class SkillProjectile;

// Fires the releases of one cast and deals each to its targets: all at once, in waves over the formation, or as a
// projectile touches them. Whichever way, a target gets its part once.
class ReleaseDealer : public Object {
 public:
  explicit ReleaseDealer(AttackPackage& attackPackage) : attackPackage(attackPackage) {}

  void DoRelease(BattleHeroSkillRelease& release);
  void DealTheRest();  // without any show
  void ForceOver();

  bool IsHaveProjectileShooting() const;
  void UpdateProjectileTimeout();  // once the skill's time is over
  ParticleObj* FindHitParticle(int particleId) const;
  static void DealNumbers(const UnitPropertyDivideChange& change);
  static void ShowMaterial(BattleHero& target, const ReleaseEffectCell& effect);

  bool isJumpUltimate = false;  // no waves and no numbers: the totals show at the end

 private:
  using Wave = std::vector<Handle<BattleHero>>;
  using Part = std::pair<BattleHero*, const AttackReleasePackage::Target*>;
  static constexpr float projectileTimeOut = 3;

  static Routine DealAttackReleasePackageWithDelay(Handle<ReleaseDealer> dealer, AttackReleasePackage& package);
  std::vector<Wave> WavesOf(const AttackReleasePackage& package) const;
  void DealAttackReleasePackage(AttackReleasePackage& package, bool isForce);
  void DealAttackReleasePackageForSingle(AttackReleasePackage& package, BattleHero* target);
  void Deal(AttackReleasePackage& package, const std::vector<Part>& parts, bool isForce, bool isLastOfThem);
  void ShowHit(BattleHero& target, const ReleaseEffectCell& effect, const BattleHeroSkillRelease& release);
  static void DealCommonPart(AttackReleasePackage& package);
  static void DoReleaseAfter(AttackReleasePackage& package);

  void ShootProjectile(BattleHeroSkillRelease& release);
  void OnProjectileColliderTarget(SkillProjectile& projectile, BattleHero& target);
  void OnProjectileDisappear(SkillProjectile& projectile);

  AttackPackage& attackPackage;
  std::vector<ParticlePlaying> hitParticleObjs;
  std::vector<Running> coroutines;
  std::vector<Handle<SkillProjectile>> projectileCache;
  float projectileTimeoutPass = 0;
};
