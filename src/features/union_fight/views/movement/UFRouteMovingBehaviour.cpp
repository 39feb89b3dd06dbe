#include "features/union_fight/views/movement/UFRouteMovingBehaviour.h"

#include "tables/TableConfig.h"
#include "tables/TableUSFRoute.h"

void UFRouteMovingBehaviour::SetRoute(int routeId) {
  routeMovingLogic.SetRoute(routeId);
  UpdateRealSpeed();
}

void UFRouteMovingBehaviour::SetRouteDir(int routeDir) {
  routeMovingLogic.SetRouteDir(routeDir);
  UpdateRealSpeed();
}

void UFRouteMovingBehaviour::SetTargetFortress(int fortressId) {
  routeMovingLogic.SetTargetFortress(fortressId);
  UpdateRealSpeed();
}

void UFRouteMovingBehaviour::SetRouteMoveSpeed(float speed) {
  routeMovingLogic.SetSpeed(speed);
  UpdateRealSpeed();
}

void UFRouteMovingBehaviour::SetCurrProgress(float progress, bool immediately) {
  routeMovingLogic.SetCurrProgress(progress);
  if (!immediately) return;
  SetCurrPos(DestPos(), true);
  SetCurrDir(DestDir(), true);
}

void UFRouteMovingBehaviour::UpdateRealSpeed() {
  baseRealMoveSpeed = CalcRealSpeed();
  SetMoveSpeed(baseRealMoveSpeed);
}

// It sails the straight way between the ends in the time that the server gives it for the route.
float UFRouteMovingBehaviour::CalcRealSpeed() const {
  const UFRouteData* route = routeMovingLogic.GetRouteData();
  if (!route || routeMovingLogic.Speed() <= 0) return 0;
  const auto& row = *route->routeTableData;
  const float length = routeMovingLogic.RouteDir() < 0 ? row.reverseLength : row.length;
  if (length <= 0) return 0;
  return Distance(route->GetRoutePosition(0), route->GetRoutePosition(1)) * routeMovingLogic.Speed() / length;
}

float UFRouteMovingBehaviour::CatchUpSpeed() const {
  const float lag = Distance(CurrPos(), DestPos()), size = movingLogic._entitySize;
  if (lag <= 0) return MoveSpeed();
  return Lerp(baseRealMoveSpeed, baseRealMoveSpeed * TableConfig::unionFightDefaultCatchUpSpeedMultiplier,
              size > 0 ? lag / size : 1);
}

void UFRouteMovingBehaviour::Tick(float deltaTime) {
  if (IsMovingActive()) SetMoveSpeed(CatchUpSpeed());
  const auto before = movingLogic.curr;
  if (isRouteMovingActive) {
    routeMovingLogic.Tick(deltaTime);
    SetDestPos(DestPos());
    SetDestDir(DestDir());
  }
  UFMovingBehaviour::Tick(deltaTime);
  if (!isRouteMovingActive || Dot(DestPos() - CurrPos(), DestDir()) > 0) return;
  movingLogic.curr = before;
  PlaceOwner();
}
