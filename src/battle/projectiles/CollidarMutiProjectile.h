#pragma once
#include "battle/projectiles/SkillProjectile.h"

// Sweeps across the field at one speed, and hits each target as it passes it.
class CollidarMutiProjectile : public SkillProjectile {
 public:
  void OnPhysicsStep() override;

 private:
  void OnShoot() override;
  float WayBeyondAim() const;

  Vec3 dir;
  float lastDistance = 0;  // how far it goes on behind the formation
};
