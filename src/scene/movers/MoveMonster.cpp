/*
 * Works through a queue of points, turning first where needed and dropping each point once it is
 * near.
 */
#include "scene/movers/MoveMonster.h"

#include "base/Clock.h"
#include "scene/navigation/PathUtil.h"
#include "scene/objects/GameObj.h"

void MoveMonster::StopTo(const Vec3& to) {
  targets.clear();
  std::vector<TInt3> corners;
  // The old targets are already gone, so without a path the monster stops.
  if (!PathUtil::Instance().FindPath(owner.TPosition(), TInt3(to), corners)) return;
  for (const TInt3& corner : corners) targets.push_back(corner.vec3());
  needRotate = true;
}

void MoveMonster::Tick() {
  if (targets.empty()) return;
  const Vec3 next = targets.front();
  // Waits until the angle left is below one frame's turn plus a degree: 4.6 at 180 degrees per
  // second and 0.02 seconds.
  if (needRotate && TurnTowards(YawOf(next - owner.Position()), rotateSpeed) >= rotateSpeed * TheClock().delta + 1) {
    return;
  }
  if (!IsAt(next)) StepTowards(next, speed);
  if (Distance(owner.Position(), next) < 1) targets.pop_front();
}
