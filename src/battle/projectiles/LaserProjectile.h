#pragma once
#include "battle/projectiles/SkillProjectile.h"

// A beam that grows to its target, hits once and stays for a while. The lines of its effect draw it.
class LaserProjectile : public SkillProjectile {
  void Tick() override;

  float passTime = 0;
  bool isCollidered = false;
};
