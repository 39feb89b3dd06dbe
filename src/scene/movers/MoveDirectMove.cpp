/*
 * Walks straight to a ground point while turning back to a remembered yaw.
 */
#include "scene/movers/MoveDirectMove.h"

#include "base/Clock.h"
#include "scene/navigation/PathUtil.h"
#include "scene/objects/GameObj.h"

MoveDirectMove::MoveDirectMove(GameObj& owner)
    : MoveComponent(MoveType::DirectMove, owner), target(owner.Position()), furtureY(YawOf(owner.Direction())) {}

void MoveDirectMove::MoveTo(const Vec3& to) {
  // Where no ground height is found, the given one stands.
  target = {to.x, PathUtil::Instance().GetHeight(to).value_or(to.y), to.z};
  arrive = false;
  if (safeTime <= 0) return;
  // Only calls of `MoveTo` use up this time, one frame's worth each.
  safeTime -= TheClock().delta;
  owner.LookAt(target);
  furtureY = YawOf(owner.Direction());
}

void MoveDirectMove::Tick() {
  if (!arrive) {
    StepTowards(target, speed);
    // Arrival is judged in the integer coordinates of `TInt3`.
    arrive = owner.TPosition() == TInt3(target);
  }
  TurnTowards(furtureY, speed * 10);
}
