#pragma once
#include "engine/templates/Ui.h"

class Light;

// The light of a scene's figures. Its colour is off while a page that shows figures of its own is in front.
// Whoever changes a setting calls both updates afterwards.
class SceneCharactorLight : public Component {
 public:
  Setting<Color> CharactorLightColor{this, "CharactorLightColor", Color::white};
  Setting<float> Intensity{this, "Intensity", 1.f};
  Setting<Vec3> Direction{this, "Direction"};  // towards the light
  Setting<bool> ReceiveShadowFromScene{this, "ReceiveShadowFromScene", true}, CustomDirection{this, "CustomDirection"};

  void UpdateKeyWord() const;
  void UpdateProperty() const;
  static void EnableColor();
  static void DisableColor();
  static bool NeedCustomColor();

  static Light* FindSceneMixedLight();
  static void DisableCurrentSceneMixedLight();
  static void EnableCurrentSceneMixedLight();

  void TakeOver();
  void OnEnable() override { TakeOver(); }
  void OnDisable() override;
  void OnLateFrame() override;
};
