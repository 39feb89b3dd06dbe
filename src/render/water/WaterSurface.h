#pragma once
#include "engine/looks/Material.h"
#include "engine/nodes/Component.h"

// A water that has no renderer of its own, as the ocean, which is made of many.
class WaterSurface : public Component {
 public:
  virtual std::shared_ptr<Material> BaseMaterial() const = 0;
};

std::shared_ptr<Material> SurfaceMaterialOf(const Node& node);  // of its renderer, else of its water; or none
bool IsWorthEffects(const Camera& camera, const Node* center, float distance);
