#pragma once
#include "battle/projectiles/CurveProjectile.h"

// Waits, flies, and then stays at the target for a blow of its own.
class TwiceStorageProjectile : public CurveProjectile {
 public:
  enum class TwiceStorageStep { None, Storage, Run, Push };

 protected:
  virtual void OnStepChange(TwiceStorageStep) {}  // also when its effect arrives

 private:
  void OnShoot() override;
  void Fly() override;
  void Push();
  void SetParticleObj() override;
  void Enter(TwiceStorageStep step);

  TwiceStorageStep curStep = TwiceStorageStep::None;
  float storageTime = 0, pushTime = 0, pushReleaseTime = 0, stepPassTime = 0;
  bool isPushRelease = false;
};

// A summoned beast, which has an animation for each step.
class MalvekBearTwiceStorageProjectile : public TwiceStorageProjectile {
  void OnStepChange(TwiceStorageStep step) override;
};
