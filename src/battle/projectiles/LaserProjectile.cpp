/*
 * Stretches a beam from the start towards the target, hits once when the flight time is over, and
 * keeps the beam for lastTime before it ends.
 */
#include "battle/projectiles/LaserProjectile.h"

#include "base/Clock.h"
#include "battle/units/Battlefield.h"
#include "engine/looks/LineRenderer.h"

void LaserProjectile::Tick() {
  passTime += TheClock().delta;
  if (projObj) {
    const Node& field = Battlefield::Centre();
    const Vec3 tip = Lerp(initPosition, targetPosition, std::min(Progress(passTime), 1.f));
    for (LineRenderer* line : projObj->GetAllBelow<LineRenderer>()) {
      // The line takes world points, so both ends are turned from field space first.
      line->SetPoints({field.ToWorld(initPosition), field.ToWorld(tip)});
    }
  }
  if (passTime > duration && !std::exchange(isCollidered, true)) ReportAll();
  if (passTime <= duration + projData->lastTime) return;
  HideProj();
  Disappear();
}
