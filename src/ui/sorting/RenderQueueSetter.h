#pragma once
#include "engine/looks/Renderer.h"

// Gives an effect its place in the drawing order, for all that share its material.
class RenderQueueSetter : public Component {
 public:
  Setting<int> num{this, "num"};
  Setting<int> orderInSortingLayer{this, "orderInSortingLayer"};  // 0 or less: as it was
  void OnStart() override;
};
extern template ClassInfo& ClassInfo::Of<RenderQueueSetter>();
