/*
 * Picks the projectile class for a set of flight settings and puts it on a new node. The fly type
 * decides first; only Normal looks at the projectile type, so a Laser row with a storage type is
 * still a beam.
 */
#include "battle/projectiles/ProjectileFactory.h"

#include "battle/projectiles/CollidarMutiProjectile.h"
#include "battle/projectiles/LaserProjectile.h"
#include "battle/projectiles/TwiceStorageProjectile.h"

SkillProjectile& ProjectileFactory::CreateProjectile(const ProjData& pdData) {
  Node& node = MakeNode("proj");
  if (pdData.flyType == ProjectileFlyTrailType::Laser) return node.Add<LaserProjectile>();
  if (pdData.flyType == ProjectileFlyTrailType::Cyclotron) return node.Add<CyclotronProjectile>();
  if (pdData.flyType != ProjectileFlyTrailType::Normal) return node.Add<SkillProjectile>();
  switch (pdData.projType) {
    case ProjectileType::SOURCE_TO_TARGET_TWICE_STORAGE: return node.Add<MalvekBearTwiceStorageProjectile>();
    case ProjectileType::SOURCE_TO_TARGET_STORAGE: return node.Add<StorageProjectile>();
    case ProjectileType::SOURCE_TO_TARGET_COLLIDER: return node.Add<CollidarMutiProjectile>();
    // Plain and camp shots, and numbers beyond the enum, end up here.
    default: return node.Add<CurveProjectile>();
  }
}
