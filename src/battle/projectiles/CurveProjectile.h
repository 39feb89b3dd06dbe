#pragma once
#include "battle/projectiles/SkillProjectile.h"
#include "engine/animation/Curve.h"

// Flies along a line that a curve bends, hits all its targets at the end, and lingers unseen for a moment.
class CurveProjectile : public SkillProjectile {
 public:
  static constexpr const char* DefaultCurvePath = "restobundle/BattleDefaultRes/default_projectile_curve";
  void Init(BattleHeroSkillRelease& release, Targets aimedAt, OnProjectilCollider onCollider,
            OnProjectileDisappear onEnd) override;

 protected:
  struct Bend {
    Curve curve;
    Vec3 dir;  // of length 1
    float strength;
  };

  void Tick() final;
  virtual void Fly();  // one frame; there is a curve
  bool FollowCurve();  // whether it has arrived
  void Linger(float seconds = 1);

  std::optional<Bend> curveInfo;
  float passTime = 0;

 private:
  std::optional<float> delayDuration;
};

// Hits at the far end, and comes back.
class CyclotronProjectile : public CurveProjectile {
  void Fly() override;
  bool isInForward = true;
};

// Waits where it appears before it flies.
class StorageProjectile : public CurveProjectile {
  void OnShoot() override;
  void Fly() override;
  float storageTime = 0;  // that is left
  bool isInStorage = true;
};
