#pragma once
#include "battle/projectiles/ProjData.h"
#include "engine/nodes/Component.h"

class BattleHero;
class ParticleLoadEvent;

// An effect that flies from a caster and says when each target is hit, and when it is gone. It harms nobody itself.
//   ProjectileFactory::CreateProjectile, Init, Shoot; then hits, and its end once.
class SkillProjectile : public Component {
 public:
  using Targets = std::vector<Handle<BattleHero>>;
  using OnProjectilCollider = Callback<void(SkillProjectile&, BattleHero&)>;
  using OnProjectileDisappear = Callback<void(SkillProjectile&)>;

  virtual void Init(BattleHeroSkillRelease& release, Targets aimedAt, OnProjectilCollider onCollider,
                    OnProjectileDisappear onEnd);
  void Shoot();
  void Disappear();
  void ForceViewShowOver();  // ends it and tells nobody
  void OnFrame() override;

  int64_t uid = 0;
  BattleHeroSkillRelease* ownRelease = nullptr;

 protected:
  virtual void OnShoot() {}
  virtual void Tick() {}  // from the shot to its end
  virtual void SetParticleObj();

  float Progress(float passTime) const { return duration > 0 ? passTime / duration : 1; }
  void Face(Vec3 point);
  void MoveTo(Vec3 point);  // facing it first
  void Report(BattleHero* target);
  void ReportAll();
  void HideProj();

  Handle<BattleHero> ownUnit;
  Targets targets;
  const ProjData* projData = nullptr;
  float duration = 0;
  Vec3 initPosition, targetPosition;  // as all points here: in the space of its parent
  Handle<Node> projObj;               // once it is loaded
  bool isRunning = false;

 private:
  Vec3 ParseInitPosition() const;
  Vec3 ParseTargetPosition() const;
  void LoadResource();
  void SpawnParticle();
  void UnloadResource();

  static inline int64_t projectileUidCounter = 0;
  OnProjectilCollider onColliderUnit;
  OnProjectileDisappear onDisappear;
  Handle<ParticleLoadEvent> loadEvent;
  bool isHidden = false;
};
