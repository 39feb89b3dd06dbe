#include "render/water/WaterSurface.h"

#include "engine/cameras/Camera.h"
#include "engine/looks/Renderer.h"
#include "story/cutscene/PlotClipCamera.h"

std::shared_ptr<Material> SurfaceMaterialOf(const Node& node) {
  if (auto* renderer = node.Get<Renderer>()) return renderer->Material();
  const auto* water = node.Get<WaterSurface>();
  return water ? water->BaseMaterial() : nullptr;
}

bool IsWorthEffects(const Camera& camera, const Node* center, float distance) {
  if (!center) return false;
  return Distance(camera.node.Position(), center->Position()) < distance || camera.node.Get<PlotClipCamera>();
}
