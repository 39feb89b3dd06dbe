/*
 * Gives the entities their trigger collider and ties their loading routines to the coroutine
 * manager, with the entity itself as the key for stopping them.
 */
#include "features/union_fight/views/entities/UFEntityBase.h"

#include "engine/space/Collider.h"
#include "features/union_fight/managers/UnionFightCoroutineManager.h"

void UFEntityBase::SetColliderSize(float radius) {
  node.GetOrAdd<Body>();
  auto& collider = node.GetOrAdd<CapsuleCollider>();
  if (!collider.Trigger()) collider.SetTrigger(true);
  if (collider.Radius() != radius) collider.SetRadius(radius);
}

void UFEntityBase::RunLoad(Routine routine) {
  UnionFightCoroutineManager::Instance().StartManagedCoroutine(*this, std::move(routine));
}

void UFEntityBase::StopLoad() { UnionFightCoroutineManager::Instance().StopAllManagedCoroutines(*this); }

void UFEntityBase::OnDestroy() {
  // Unload is virtual, so a derived entity gives back its model or effect here first.
  Unload();
  StopLoad();
}
