#pragma once
#include <memory>

#include "features/union_fight/units/UFRouteData.h"

// A point that runs along a route at a ship's speed, on the side that the ship's camp keeps to. The ship follows it.
class UFRouteMovingLogic {
 public:
  void SetRoute(int routeId);              // one without data leaves the point where it is
  void SetRouteDir(int routeDir);          // 1 towards the route's end, -1 back; others throw
  void SetRouteAlignment(int side);        // -1, 0 or 1; others throw
  void SetSpeed(float speed);              // in the route's own units, a second; none below 0
  void SetTargetFortress(int fortressId);  // one at neither end changes nothing
  void SetTargetProgress(float progress) { _destProgress = progress; }
  void SetCurrProgress(float progress);
  void Tick(float deltaTime);

  float Speed() const { return _speed; }
  const Vec3& CurrPos() const { return _currPos; }
  const Vec3& CurrDir() const { return _currDir; }
  int RouteDir() const { return _routeDir; }
  int RouteAlignment() const { return _routeAlignment; }
  float CurrProgress() const { return _currProgress; }
  const UFRouteData* GetRouteData() const { return _routeMovingRouteData.get(); }

 private:
  void PlaceAt(float progress, float sense);
  Vec3 GetAlignmentOffset(const Vec3& moveDir) const;

  float _speed = 0;
  Vec3 _currPos, _currDir;
  int _routeDir = 1, _routeAlignment = 0;
  float _currProgress = 0, _destProgress = 0;
  std::shared_ptr<const UFRouteData> _routeMovingRouteData;
};
