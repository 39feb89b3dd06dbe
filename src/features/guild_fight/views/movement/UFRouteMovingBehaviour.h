#pragma once
#include "features/guild_fight/views/movement/UFMovingBehaviour.h"

class UFRouteMovingBehaviour : public UFMovingBehaviour {
 public:
  void SetRouteMovingActive(bool) {}
  void SetRouteMoveSpeed(float) {}
  void SetRoute(int /*routeId*/) {}
  void SetTargetFortress(int /*fortressId*/) {}
  void SetCurrProgress(float /*progress*/, bool /*immediately*/) {}
};
