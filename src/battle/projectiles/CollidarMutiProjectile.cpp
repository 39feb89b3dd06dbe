/*
 * Moves straight along the ground in fixed physics steps and reports each target as its x is
 * reached, then reports what is left and ends once it is far enough beyond the aim.
 */
#include "battle/projectiles/CollidarMutiProjectile.h"

#include "base/Clock.h"
#include "battle/presentation/ViewPositionCalc.h"
#include "battle/units/BattleHero.h"

void CollidarMutiProjectile::OnShoot() {
  const Vec3 way = targetPosition - initPosition;
  dir = Normalize(Vec3{way.x, 0, way.z});
  lastDistance = projData->TargetNumber(1, 5);
}

void CollidarMutiProjectile::OnPhysicsStep() {
  if (!isRunning || !ownUnit) return;
  MoveTo(node.LocalPosition() + dir * (projData->speed * Clock::step));
  const float ahead = ownUnit->camp == FightCampEnum::Left ? 1 : -1;
  for (Handle<BattleHero>& target : targets) {
    // For a left unit's projectile at x 3.2, a target at x 3 gives -0.2 and is passed; for the
    // right camp the sign is turned.
    const bool isPassed = target && (target->node.LocalPosition().x - node.LocalPosition().x) * ahead <= 0;
    // Emptying the slot keeps the target from being hit again on later steps.
    if (isPassed) Report(std::exchange(target, nullptr));
  }
  if (WayBeyondAim() <= FPosition::MAX_COL_NUM * ViewPositionCalc::GetFightBlockXLength() + lastDistance) return;
  ReportAll();
  HideProj();
  Disappear();
}

// Without an aim, all its way counts.
float CollidarMutiProjectile::WayBeyondAim() const {
  if (targetPosition == Vec3()) return Distance(node.LocalPosition(), initPosition);
  const Vec3 toAim = targetPosition - node.LocalPosition();
  // The dot product is negative only once the aim lies behind.
  return Dot(toAim, dir) < 0 ? Length(toAim) : 0;
}
