/*
 * Shows a sea route through a single entity that draws on the route's dictId. SetData must come
 * before Load, which finds the route in LogicObj and does nothing for other objects.
 */
#include "features/union_fight/views/UnionFightRouteBehaviour.h"

#include "engine/templates/Class.h"
#include "features/union_fight/units/UnionFightRoute.h"
#include "features/union_fight/views/entities/UFRouteEntity.h"

static Class<UnionFightRouteBehaviour> fightRouteViewEntry{"UnionFightRouteBehaviour"};

void UnionFightRouteBehaviour::SetData(UnionFightObjBase& logicObj) {
  UnionFightObjBehaviourBase::SetData(logicObj);
  node.SetName(fmt::format("UFRoute_{}", logicObj.uid));
}

void UnionFightRouteBehaviour::Load() {
  const auto* route = dynamic_cast<UnionFightRoute*>(LogicObj.Get());
  if (!route) return;
  routeEntity = CreateEntity<UFRouteEntity>();
  routeEntity->SetData(route->dictId);
  routeEntity->Load();
  // Hidden only after the entity was told to load; whoever wants the line switches the node on.
  node.SetActive(false);
}

void UnionFightRouteBehaviour::Unload() {
  if (routeEntity) std::exchange(routeEntity, nullptr)->Unload();
  UnionFightObjBehaviourBase::Unload();
}
