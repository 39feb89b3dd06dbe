#pragma once
#include "features/union_fight/views/movement/UFMovingBehaviour.h"
#include "features/union_fight/views/movement/UFRouteMovingLogic.h"

// Sails along a route behind its guide point: faster when it lags, and never past it.
class UFRouteMovingBehaviour : public UFMovingBehaviour {
 public:
  void SetRoute(int routeId);
  void SetRouteDir(int routeDir);
  void SetTargetFortress(int fortressId);
  void SetRouteMoveSpeed(float speed);
  void SetRouteAlignment(int side) { routeMovingLogic.SetRouteAlignment(side); }
  void SetCurrProgress(float progress, bool immediately);  // the latter: the ship jumps there
  void SetRouteMovingActive(bool active) { isRouteMovingActive = active; }
  bool IsRouteMovingActive() const { return isRouteMovingActive; }

  void Tick(float deltaTime) override;
  const Vec3& DestPos() const override { return routeMovingLogic.CurrPos(); }
  const Vec3& DestDir() const override { return routeMovingLogic.CurrDir(); }
  const UFRouteMovingLogic& RouteLogic() const { return routeMovingLogic; }

 private:
  void UpdateRealSpeed();
  float CalcRealSpeed() const;
  float CatchUpSpeed() const;

  bool isRouteMovingActive = false;
  UFRouteMovingLogic routeMovingLogic;
  float baseRealMoveSpeed = 0;  // in the scene, while it keeps up
};
