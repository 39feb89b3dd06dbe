#pragma once
#include "battle/projectiles/SkillProjectile.h"

struct ProjectileFactory {
  static SkillProjectile& CreateProjectile(const ProjData& pdData);  // one of an unknown kind never moves
};
