/*
 * Builds a sea route from the server's message and the cached table data, and gives it a view once
 * the map starts. Without table data the route keeps its normal type and its view is loaded but
 * not placed.
 */
#include "features/union_fight/units/UnionFightRoute.h"

#include "features/union_fight/managers/UnionFightObjBehaviourManager.h"
#include "features/union_fight/views/UnionFightRouteBehaviour.h"
#include "protocol/union_sea_fight.h"
#include "tables/TableUSFRoute.h"

UnionFightRoute::UnionFightRoute(const msg::USFClientRouteInfo& info)
    : UnionFightObjBase(UnionFightObjType::Route, info.dictId),
      dictId(info.dictId),
      dirType(info.streamDir),
      cachedRouteData(UFRouteDataCache::Instance().GetRouteData(info.dictId)) {
  if (cachedRouteData) routeType = static_cast<msg::USFRouteType>(cachedRouteData->routeTableData->routeType);
}

void UnionFightRoute::OnStart() {
  Behaviour = UnionFightObjBehaviourManager::Instance().CreateBehaviour<UnionFightRouteBehaviour>("Route");
  if (!Behaviour) return;
  Behaviour->SetData(*this);
  Behaviour->Load();
  if (!cachedRouteData) return;
  // The view stands halfway between the positions at 0 and 1: with x at 10 and 30, it is put at
  // 20.
  Behaviour->SetPosition(Lerp(cachedRouteData->GetRoutePosition(0), cachedRouteData->GetRoutePosition(1), 0.5f));
}

void UnionFightRoute::OnStop() { UnionFightObjBehaviourManager::RemoveBehaviour(Behaviour); }
