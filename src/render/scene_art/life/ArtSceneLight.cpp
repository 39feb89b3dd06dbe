#include "render/scene_art/life/ArtSceneLight.h"

#include "engine/looks/Light.h"

static Class<ArtSceneLight> artSceneLightEntry{"ArtSceneLight"};

void ArtSceneLight::SetAllActive(bool active) {
  for (ArtSceneLight* each : std::vector(allLights)) {
    if (each) each->node.SetActive(active);
  }
}

void ArtSceneLight::ShineOn(int layer) {
  for (const auto& each : allLights) {
    if (auto* light = each->node.Get<Light>()) light->SetMask(light->Mask() | 1 << layer);
  }
}
