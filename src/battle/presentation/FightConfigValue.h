#pragma once
#include "engine/animation/Curve.h"
#include "engine/templates/Ui.h"

// How the fallen fade, by the seconds since they fell. A ground may bring values of its own.
class FightConfigValue : public Component {
 public:
  static FightConfigValue& Instance();

  float GetTransparentValue(float t) const { return IsFading(t) ? transparentValueCurve->At(t) : defaultValue; }
  float GetIndensity(float t) const { return IsFading(t) ? indensityCurve->At(t) : defaultIndensity; }
  const Curve& FadeCurve() const { return *transparentValueCurve; }  // from 0 for solid to 1 for gone
  void OnCreate() override { instance = this; }

 private:
  static bool IsFading(float t) { return t >= 0 && t <= 5; }

  static inline Handle<FightConfigValue> instance;
  Setting<float> defaultValue{this, "defaultTransparnetValue"}, defaultIndensity{this, "defaultIndensity"};
  Setting<Curve> transparentValueCurve{this, "transparentValueCurve", {.keys = {{0, 0}, {0.55f, 0}, {1, 1}}}};
  Setting<Curve> indensityCurve{this, "indensityCurve", {.keys = {{0, 1}, {0.7f, 1.4f}, {1.3f, 0}}}};
};
