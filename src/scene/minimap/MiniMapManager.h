#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

// Feeds the minimap with the objects of the scene.
class MiniMapManager : public Singleton_Plano<MiniMapManager> {
 public:
  void InitMiniMap(int /*sceneId*/) { NOT_BUILT("the minimap"); }
  void Update(float /*seconds*/) {}
};
