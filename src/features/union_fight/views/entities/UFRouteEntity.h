#pragma once
#include "features/union_fight/views/entities/UFEntityBase.h"
#include "render/page_models/HeldAsset.h"

// The line along a sea route, from one fortress to the other.
class UFRouteEntity : public UFEntityBase {
 public:
  void SetData(int routeId) { _routeId = routeId; }  // for the next load
  void Load() override;
  void Unload() override;

 private:
  Routine LoadEffect();
  void LayLine(Node& line);

  int _routeId = 0;
  HeldAsset effect;
  Handle<Node> _routeObj;
};
