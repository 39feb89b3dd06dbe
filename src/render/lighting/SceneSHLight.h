#pragma once
#include "engine/nodes/Component.h"

// Switches the light that comes from all around. A page with a scene of its own does
//   PushCurrentState(); DisableSHLight(false); ... PopCurrentState();
// What is pushed is one level deep, and a pop only lets the scene's component have its say again.
class SceneSHLight : public Component {
 public:
  static void EnableSHLight(bool allowStateOverride) { Switch(on, allowStateOverride); }
  static void DisableSHLight(bool allowStateOverride) { Switch(0, allowStateOverride); }
  static void PushCurrentState();
  static void PopCurrentState();

  void OnEnable() override { EnableSHLight(true); }
  void OnDisable() override { DisableSHLight(true); }
  void OnFrame() override;

 private:
  static constexpr float on = 2;
  static void Switch(float value, bool allowStateOverride);
};
