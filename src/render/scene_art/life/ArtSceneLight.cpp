#include "render/scene_art/life/ArtSceneLight.h"

#include "engine/looks/Light.h"

static Class<ArtSceneLight> artSceneLightEntry{"ArtSceneLight"};

Hold ArtSceneLight::SwitchOff() {
  std::vector<Handle<Node>> lit;
  for (const auto& each : std::vector(allLights)) {
    if (!each || !each->node.Active()) continue;
    lit.emplace_back(each->node);
    each->node.SetActive(false);
  }
  return PutBack([lit = std::move(lit)] {
    for (const auto& light : lit)
      if (light) light->SetActive(true);
  });
}

void ArtSceneLight::ShineOn(int layer) {
  for (const auto& each : allLights) {
    if (auto* light = each->node.Get<Light>()) light->SetMask(light->Mask() | 1 << layer);
  }
}
