/*
 * Turns a skill release's table row into the settings a projectile flies by. The texts are kept as
 * views and split when a field is asked for, so the strings behind them must outlive this object.
 */
#include "battle/projectiles/ProjData.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "battle/skills/BattleHeroSkillRelease.h"
#include "battle/units/Battlefield.h"
#include "tables/TableSailorSkillRelease.h"

ProjData::ProjData(const BattleHeroSkillRelease& release) {
  const TableSailorSkillRelease& row = *release.dictData;
  projType = ProjectileType{row.ProjType};
  flyType = ProjectileFlyTrailType{row.ProjFlyTrailType};
  trailCurveInfo = row.ProjFlyTrail;
  projParticleId = row.ProjParticleId;
  // A speed above 0 wins: speed 5 with duration 2 is stored as speed 5, duration 0.
  isProjDependentSpeed = row.ProjFlySpeed > 0;
  speed = isProjDependentSpeed ? row.ProjFlySpeed : 0;
  duration = isProjDependentSpeed ? 0 : row.ProjFlyDuration;
  lastTime = row.ProjFlyLastTime;
  radius = row.ProjRadius;
  initOffset = Battlefield::VectorOf(row.ProjInitOffset);
  targetPosnfo = row.ProjTargetInfo;
}

// Counts from 0: in "bone#offset" index 1 is the offset, and index 2 gives nothing.
std::optional<std::string_view> ProjData::TargetField(size_t index) const {
  const auto fields = text::Split(targetPosnfo, "#");
  return index < fields.size() ? std::optional(fields[index]) : std::nullopt;
}

float ProjData::TargetNumber(size_t index, float otherwise) const {
  return text::ParseOr(TargetField(index).value_or(""), otherwise);
}
