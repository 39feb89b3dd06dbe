/*
 * Switches the scene's active lights off for as long as anyone holds them dark, and adds layers to
 * what the lights shine on.
 */
#include "render/scene_art/life/ArtSceneLight.h"

#include "engine/looks/Light.h"

static Class<ArtSceneLight> artSceneLightEntry{"ArtSceneLight"};

namespace {
// They shine again with the end of the last cutscene that wants it dark.
struct SwitchedOff {
  std::vector<Handle<Node>> lights;
  Holders<std::monostate> cutscenes{[this] {
    if (!cutscenes.Wishes().empty()) return;
    for (const auto& light : std::exchange(lights, {}))
      if (light) light->SetActive(true);
  }};
};
}

Hold ArtSceneLight::SwitchOff() {
  auto& dark = The<SwitchedOff>();
  // Goes through a copy, so the loop stays valid if switching a node changes the list.
  for (const auto& each : std::vector(allLights)) {
    // Lights already dark are not recorded, so the end of the hold does not light them.
    if (!each || !each->node.Active()) continue;
    dark.lights.emplace_back(each->node);
    each->node.SetActive(false);
  }
  return dark.cutscenes.Take({});
}

void ArtSceneLight::ShineOn(int layer) {
  for (const auto& each : allLights) {
    // Adds the layer and keeps the others: mask 1 with layer 3 becomes 9.
    if (auto* light = each->node.Get<Light>()) light->SetMask(light->Mask() | 1 << layer);
  }
}
