/*
 * Carries the state of movingLogic over to the view that owns it. An active Tick advances the
 * logic first and then places the view, while the setters write the logic and can move the view at
 * once.
 */
#include "features/union_fight/views/movement/UFMovingBehaviour.h"

#include "features/union_fight/views/UnionFightObjBehaviourBase.h"

void UFMovingBehaviour::SetOwner(UnionFightObjBehaviourBase& view) { owner = view; }

void UFMovingBehaviour::Tick(float deltaTime) {
  if (!isMovingActive) return;
  movingLogic.Tick(deltaTime);
  PlaceOwner();
}

void UFMovingBehaviour::PlaceOwner() {
  if (!owner) return;
  owner->SetPosition(CurrPos());
  owner->SetDirection(CurrDir());
}

void UFMovingBehaviour::SetCurrPos(const Vec3& pos, bool immediately) {
  movingLogic.curr.pos = pos;
  // Otherwise the view stays behind until the next active Tick places it.
  if (immediately && owner) owner->SetPosition(pos);
}

void UFMovingBehaviour::SetCurrDir(const Vec3& dir, bool immediately) {
  movingLogic.curr.dir = dir;
  if (immediately && owner) owner->SetDirection(dir);
}
