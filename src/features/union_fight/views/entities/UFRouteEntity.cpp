/*
 * Shows a sea route as a line effect between its two fortresses. Load follows the route's table
 * rows to an effect path and requests it; LoadEffect waits, spawns the effect under this node and
 * has LayLine stretch it. Unload stops the routine first, then returns the node and releases the
 * asset.
 */
#include "features/union_fight/views/entities/UFRouteEntity.h"

#include "assets/pools/GameObjectPoolManager.h"
#include "common/Nodes.h"
#include "features/union_fight/units/UFRouteData.h"
#include "features/union_fight/views/entities/UFRouteSceneObj.h"
#include "features/union_fight/views/entities/UnionFightSceneObjUtilities.h"
#include "framework/effects/CommonEffectResManager.h"
#include "tables/TableCommonEffect.h"
#include "tables/TableUSFFortress.h"
#include "tables/TableUSFRoute.h"
#include "tables/TableUSFRouteDetail.h"

void UFRouteEntity::Load() {
  Unload();
  const auto* detail =
      tableUSFRouteDetailDao.GetById(FieldOr(tableUSFRouteDao.GetById(_routeId), &TableUSFRoute::detailId, 0));
  const auto path =
      detail ? CommonEffectResManager::GetCommonEffectResAssetPath(CommonEffectResId(detail->effectId)) : "";
  if (path.empty()) {
    isLoaded = true;
    return;
  }
  effect.Request(path);
  RunLoad(LoadEffect());
}

Routine UFRouteEntity::LoadEffect() {
  co_await Until([this] { return effect.IsLoaded(); });
  // Set before the spawn, so an effect that cannot be spawned still counts as loaded.
  isLoaded = true;
  _routeObj = effect.Spawn();
  if (!_routeObj) co_return;
  CommonMethod::AttachToTransform(*_routeObj, &node);
  LayLine(*_routeObj);
}

void UFRouteEntity::LayLine(Node& line) {
  const auto route = UFRouteDataCache::Instance().GetRouteData(_routeId);
  auto& found = UnionFightSceneObjUtilities::AttachUFRouteSceneObj(line);
  // Without route data or a line in the effect, the effect stays as spawned, with its own
  // endpoints.
  if (!route || !found.LineObj()) return;
  const auto placeOf = [](const TableUSFFortress& fortress) {
    return Vec3{fortress.posX, fortress.posY, fortress.posZ};
  };
  found.LineObj()->SetEndpoints(placeOf(*route->startFortressTableData), placeOf(*route->endFortressTableData), true);
}

void UFRouteEntity::Unload() {
  StopLoad();
  if (_routeObj) GameObjectPoolManager::Instance().Unspawn(_routeObj);
  effect.Release();
  UFEntityBase::Unload();
}
