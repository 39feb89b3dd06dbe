/*
 * Steps towards the target until it is within reach, then snaps onto it in the following tick.
 */
#include "scene/movers/MoveSimple.h"

#include "scene/objects/GameObj.h"

MoveSimple::MoveSimple(GameObj& owner) : MoveComponent(MoveType::Simple, owner), target(owner.Position()) {}

void MoveSimple::Tick() {
  if (arrived) return;
  if (!IsAt(target)) return StepTowards(target, speed);
  owner.SetPosition(target);
  arrived = true;
}

void MoveSimple::MoveTo(const Vec3& to) {
  arrived = false;
  target = to;
  owner.LookAt(to);
}

// `IsMoving` stays true until the next `Tick` finds the owner at this target.
void MoveSimple::StopMove() { target = owner.Position(); }
