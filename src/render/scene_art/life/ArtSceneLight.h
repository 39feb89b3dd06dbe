#pragma once
#include "engine/nodes/Component.h"

// Marks a light that belongs to the scene's art, which a cutscene may switch off.
class ArtSceneLight : public Component {
 public:
  static inline std::vector<Handle<ArtSceneLight>> allLights;
  static void SetAllActive(bool active);
  static void ShineOn(int layer);

  void OnCreate() override { allLights.emplace_back(this); }
  void OnDestroy() override { std::erase(allLights, Handle(this)); }
};
