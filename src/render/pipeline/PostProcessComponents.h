/*
 * Describes picture effects as sets of parameters, each with a default and, where given, a lower
 * and an upper bound. The defaults leave every effect here inactive, so a profile changes the
 * picture only where something was set. PostProcessVolume asks for the blended Vignette and
 * ColorAdjustments, tests IsActive and writes active ones into the grading of the surroundings.
 */
#pragma once
#include "engine/looks/Texture.h"
#include "engine/looks/Volume.h"

// The looks of the finished picture that a volume's profile can hold.
struct IPostProcessComponent : VolumeComponent {
  // Serves as the upper bound of parameters that have only a lower limit.
  static constexpr float unbounded = std::numeric_limits<float>::max();
  virtual bool IsActive() const = 0;  // it changes the picture
  // Effects count as compatible unless they say otherwise, as Bloom and PostOutline do.
  virtual bool IsTileCompatible() const { return true; }
};

enum class BloomFilterType { Gausian, Dual };

struct Bloom : IPostProcessComponent {
  VolumeParameter<BloomFilterType> bloomFilterType{this, BloomFilterType::Dual};
  VolumeParameter<float> threshold{this, 1, 0.8f, unbounded}, intensity{this, 0, 0, 2}, scatter{this, 0.7f, 0, 1};
  VolumeParameter<float> clamp{this, 65472, 0, unbounded}, dirtIntensity{this, 0, 0, unbounded};
  VolumeParameter<Color> tint{this, Color::white};
  VolumeParameter<bool> highQualityFiltering{this, false};
  VolumeParameter<int> maxIterations{this, 6, std::numeric_limits<int>::min(), 16};
  VolumeParameter<std::shared_ptr<const Surface>> dirtTexture{this, nullptr};
  // Intensity alone decides: a changed threshold or tint leaves the effect inactive while this is
  // 0.
  bool IsActive() const override { return intensity > 0; }
  bool IsTileCompatible() const override { return false; }
};

struct ChannelMixer : IPostProcessComponent {
  // Gives all nine shares the same bounds. The using line is needed because the assignment
  // operators that the compiler declares for this struct hide those of the base, and a plain
  // number could not be assigned otherwise.
  struct Share : VolumeParameter<float> {
    Share(VolumeComponent* owner, float value) : VolumeParameter(owner, value, -200, 200) {}
    using VolumeParameter::operator=;
  };
  Share redOutRedIn{this, 100}, redOutGreenIn{this, 0}, redOutBlueIn{this, 0};
  Share greenOutRedIn{this, 0}, greenOutGreenIn{this, 100}, greenOutBlueIn{this, 0};
  Share blueOutRedIn{this, 0}, blueOutGreenIn{this, 0}, blueOutBlueIn{this, 100};
  bool IsActive() const override {
    // Compares with the identity mixture, in which each output takes 100 of its own input and 0 of
    // the others. A greenOutRedIn of 20 is enough to make the mixer active.
    return Vec3{redOutRedIn, redOutGreenIn, redOutBlueIn} != Vec3{100, 0, 0} ||
           Vec3{greenOutRedIn, greenOutGreenIn, greenOutBlueIn} != Vec3{0, 100, 0} ||
           Vec3{blueOutRedIn, blueOutGreenIn, blueOutBlueIn} != Vec3{0, 0, 100};
  }
};

struct ColorAdjustments : IPostProcessComponent {
  VolumeParameter<float> postExposure{this, 0}, contrast{this, 0, -100, 100};
  VolumeParameter<float> hueShift{this, 0, -180, 180}, saturation{this, 0, -100, 100};
  VolumeParameter<Color> colorFilter{this, Color::white};
  bool IsActive() const override {
    // The tests are exact, so even a contrast of 0.01 makes the effect active. Both zero and white
    // are the values that leave the grading's factors at 1.
    return postExposure != 0 || contrast != 0 || hueShift != 0 || saturation != 0 ||
           colorFilter.Value() != Color::white;
  }
};

// A colour and, as its fourth number, a brightness.
struct ColorWheel : VolumeParameter<Vec4> {
  // The fourth number rests at 0 while the colour rests at 1, so a wheel set to all ones counts as
  // turned.
  static constexpr Vec4 neutral{1, 1, 1, 0};
  explicit ColorWheel(VolumeComponent* owner) : VolumeParameter(owner, neutral) {}
  using VolumeParameter::operator=;
  bool IsTurned() const { return Value() != neutral; }
};

struct LiftGammaGain : IPostProcessComponent {
  ColorWheel lift{this}, gamma{this}, gain{this};
  bool IsActive() const override { return lift.IsTurned() || gamma.IsTurned() || gain.IsTurned(); }
};

struct ShadowsMidtonesHighlights : IPostProcessComponent {
  ColorWheel shadows{this}, midtones{this}, highlights{this};
  // These four limits have no part in IsActive: moving them while the three wheels are neutral
  // leaves the effect inactive.
  VolumeParameter<float> shadowsStart{this, 0, 0, unbounded}, shadowsEnd{this, 0.3f, 0, unbounded};
  VolumeParameter<float> highlightsStart{this, 0.55f, 0, unbounded}, highlightsEnd{this, 1, 0, unbounded};
  bool IsActive() const override { return shadows.IsTurned() || midtones.IsTurned() || highlights.IsTurned(); }
};

struct Vignette : IPostProcessComponent {
  VolumeParameter<Color> color{this, Color::black};
  VolumeParameter<Vec2> center{this, {0.5f, 0.5f}};
  VolumeParameter<float> intensity{this, 0, 0, 1}, smoothness{this, 0.2f, 0.01f, 1};
  VolumeParameter<bool> rounded{this, false};
  // The default of 0 is inactive, whatever the colour, centre or smoothness.
  bool IsActive() const override { return intensity > 0; }
};

struct PostOutline : IPostProcessComponent {
  VolumeParameter<bool> applyOutline{this, false};
  VolumeParameter<Color> edgeColor{this, Color::black}, boundgroundColor{this, Color::white};
  VolumeParameter<float> edgeLerp{this, 0, 0, 1}, normalSensitivity{this, 1}, depthSensitivity{this, 1};
  VolumeParameter<int> distance{this, 1, 1, 4};
  // A flag of its own decides, so colours and sensitivities can be prepared without showing the
  // outline.
  bool IsActive() const override { return applyOutline; }
  bool IsTileCompatible() const override { return false; }
};

// While one is enabled, the vignette and the colour adjustments of all volumes grade the picture of the world.
class PostProcessVolume : public Volume {
 public:
  // Starts from the saved grading at each call, so several enabled volumes can run in one frame
  // without adding their effects up.
  void OnLateFrame() override;
  void OnDisable() override;
};
