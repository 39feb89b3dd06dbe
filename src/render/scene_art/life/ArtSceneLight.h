#pragma once
#include "base/Hold.h"
#include "engine/nodes/Component.h"

// Marks a light that belongs to the scene's art, which a cutscene may switch off.
class ArtSceneLight : public Component {
 public:
  static inline std::vector<Handle<ArtSceneLight>> allLights;
  [[nodiscard]] static Hold SwitchOff();  // all that shine
  static void ShineOn(int layer);

  void OnCreate() override { allLights.emplace_back(this); }
  void OnDestroy() override { std::erase(allLights, Handle(this)); }
};
