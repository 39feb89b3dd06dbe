/*
 * Declares effects drawn over a camera's finished picture, and one component that steers such an
 * effect. The drawing classes derive from `ImageEffect`, which supplies the material and calls
 * their private `Draw`; their public settings are what other components change while they run.
 * `ScreenGrayColor` works in that way on a `ScreenGrayScale`, while `CoolMotionBlur` keeps its own
 * timeline.
 */
#pragma once
#include "engine/animation/Curve.h"
#include "render/post_effects/ImageEffect.h"

// Streaks from a point of the screen outwards.
class VurevRadialBlur : public ImageEffect {
 public:
  VurevRadialBlur() : ImageEffect("shader", "Hidden/RadialBlur") {}
  Setting<int> iteration{this, "iteration", 1};
  Setting<float> blurStrength{this, "blurStrength", 2.2f}, blurWidth{this, "blurWidth", 1.f};
  // In viewport units, so 0.5 and 0.5 is the middle. `VurevRadialBlurControl` overwrites it each
  // frame while it blurs.
  Setting<Vec2> center{this, "center", Vec2{0.5f, 0.5f}};

 private:
  void Draw(RenderTexture& from, RenderTexture& to, Material& material) override;
};

// Holds fixed values and has no course over time. When a `ScreenGrayColor` drives it, the values
// set here are overwritten.
class ScreenGrayScale : public ImageEffect {
 public:
  // The red, green and blue parts add up to 1. It is the default colour for both grey classes.
  static constexpr Color luminance{0.222f, 0.707f, 0.071f, 1};
  ScreenGrayScale() : ImageEffect("grayScaleShader", "Hidden/ScreenGrayScale") {}
  Setting<float> fade{this, "fade", 1.f}, brightness{this, "brightness", 1.f}, min{this, "min"}, max{this, "max"};
  Setting<Color> garyColor{this, "garyColor", luminance};

 private:
  void Draw(RenderTexture& from, RenderTexture& to, Material& material) override;
};

// Fades a camera's picture to grey when it is enabled, and back on request.
class ScreenGrayColor : public Component {
 public:
  void StartProColor() { Begin(false); }
  void ReverseColor() { Begin(true); }
  void OnEnable() override { StartProColor(); }
  void OnFrame() override;
  void OnDisable() override;

 private:
  void Begin(bool reverse);
  void Show(float progress);

  Maybe<Camera> camera{this, "camera"};  // else the main one
  Setting<std::shared_ptr<Shader>> grayScaleShader{this, "grayScaleShader"};
  // The fade goes from `formValue` to `toValue` in `proTime` seconds of game time, and the other
  // way when reversed.
  Setting<float> formValue{this, "formValue"}, toValue{this, "toValue", 1.f}, proTime{this, "proTime", 1.f};
  Setting<float> formMax{this, "formMax"}, toMax{this, "toMax"}, formMin{this, "formMin"}, toMin{this, "toMin"};
  Setting<float> brightness{this, "brightness", 1.f};
  Setting<Color> garyColor{this, "garyColor", ScreenGrayScale::luminance};
  // May be an effect that was already on the camera's node. It is only disabled, not removed, when
  // this component is disabled.
  Handle<ScreenGrayScale> ctrol;
  // True while a fade runs in either direction; `isReverse` tells which.
  bool isStartProColor = false, isReverse = false;
  float curTime = 0;
};

// A blur that follows curves in stretches of real time, from when it is enabled.
class CoolMotionBlur : public ImageEffect {
 public:
  // One stretch of the timeline, in seconds since enabling. Without keys for both distance and
  // strength it draws no blur; the centre curves may stay empty.
  struct EffectNode {
    float startTime = 0, endTime = 0;
    Curve centerX{.keys = {}}, centerY{.keys = {}}, distance{.keys = {}}, strength{.keys = {}};  // over 0 to 1
    float distanceMult = 1, strenghtMult = 1;
  };
  CoolMotionBlur() : ImageEffect("shader", "Hidden/CoolMotionBlur") {}
  // Where stretches overlap, the first in the list is used.
  Setting<std::vector<EffectNode>> nodes{this, "nodes"};
  void OnEnable() override;

 private:
  void Draw(RenderTexture& from, RenderTexture& to, Material& material) override;
  // Its values are overwritten at each drawing, which anything else using the same material will
  // see.
  Setting<std::shared_ptr<Material>> screenMat{this, "screenMat"};  // in place of its own
  double enabledAt = 0;
};

class FisheyeEffect : public ImageEffect {
 public:
  // Used both as the fallback shader and for the lookup in `OnCreate`, so the two stay the same.
  static constexpr const char* shaderName = "Hidden/FisheyeShader";
  FisheyeEffect() : ImageEffect("fishEyeShader", shaderName) {}
  Setting<float> strengthX{this, "strengthX", 0.05f}, strengthY{this, "strengthY", 0.05f}, ToFov{this, "ToFov", 60.f};
  void SetFov(float value);  // 0: as usual, 1: `ToFov`
  void OnCreate() override;

 private:
  void Draw(RenderTexture& from, RenderTexture& to, Material& material) override;
};
