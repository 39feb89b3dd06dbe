#include "features/union_fight/views/movement/UFRouteMovingLogic.h"

#include "base/Errors.h"
#include "tables/TableConfig.h"
#include "tables/TableUSFFortress.h"
#include "tables/TableUSFRoute.h"

void UFRouteMovingLogic::SetRoute(int routeId) {
  _routeMovingRouteData = UFRouteDataCache::Instance().GetRouteData(routeId);
}

void UFRouteMovingLogic::SetRouteDir(int routeDir) {
  if (routeDir != 1 && routeDir != -1) throw OutOfRange("routeDir");
  _routeDir = routeDir;
}

void UFRouteMovingLogic::SetRouteAlignment(int side) {
  if (side < -1 || side > 1) throw OutOfRange("routeAlignment");
  _routeAlignment = side;
}

void UFRouteMovingLogic::SetSpeed(float speed) {
  if (speed < 0) throw OutOfRange("speed");
  _speed = speed;
}

void UFRouteMovingLogic::SetTargetFortress(int fortressId) {
  const UFRouteData* route = GetRouteData();
  if (!route) return;
  const bool isEnd = fortressId == route->endFortressTableData->id;
  if (!isEnd && fortressId != route->startFortressTableData->id) return;
  _routeDir = isEnd ? 1 : -1;
  _destProgress = isEnd ? 1 : 0;
}

Vec3 UFRouteMovingLogic::GetAlignmentOffset(const Vec3& moveDir) const {
  const Vec3 left{-moveDir.z, moveDir.y, moveDir.x};
  return Normalize(left * static_cast<float>(_routeAlignment)) * TableConfig::unionFightShipRouteMoveOffset;
}

void UFRouteMovingLogic::PlaceAt(float progress, float sense) {
  _currDir = _routeMovingRouteData->GetRouteDirection(progress) * sense;
  _currPos = _routeMovingRouteData->GetRoutePosition(progress) + GetAlignmentOffset(_currDir);
}

void UFRouteMovingLogic::SetCurrProgress(float progress) {
  _currProgress = progress;
  if (_routeMovingRouteData) PlaceAt(progress, progress > _destProgress ? -1.f : 1.f);
}

void UFRouteMovingLogic::Tick(float deltaTime) {
  if (!_routeMovingRouteData || _speed <= 0) return;
  const float length = _routeMovingRouteData->routeTableData->length, sense = static_cast<float>(_routeDir);
  const float next = _currProgress + (length > 0 ? _speed * deltaTime * sense / length : 0);
  _currProgress =
      _routeDir > 0 ? std::max(std::min(next, _destProgress), 0.f) : std::min(std::max(next, _destProgress), 1.f);
  PlaceAt(_currProgress, sense);
}
