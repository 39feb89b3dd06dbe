/*
 * Declares the fog settings that a volume's profile holds, with their defaults and ranges. Fog
 * gathers them as parameters that are made with the component as their owner. The static queries
 * read the blended Fog, the result of the volumes together, while EnableFog reads the one object
 * it is called on.
 */
#pragma once
#include "engine/animation/Curve.h"
#include "render/pipeline/PostProcessComponents.h"

enum class FogColorMode { ConstantColor, SkyColor };
enum class FogControl { Balance, Manual };
enum class FogDenoisingMode { None, Reprojection, Gaussian, Both };

// One of three levels of quality, or the component's own values.
struct ScalableSettingLevelParameter : VolumeParameter<int> {
  static constexpr int LevelCount = 3;
  // Packs two facts into one integer: 0 to 2 name a level, and 3 means the component's own values,
  // whatever level was passed.
  static constexpr int GetScalableSettingLevelParameterValue(int level, bool useOverride) {
    return useOverride ? LevelCount : level;
  }
  ScalableSettingLevelParameter(VolumeComponent* owner, int level, bool useOverride)
      : VolumeParameter(owner, GetScalableSettingLevelParameterValue(level, useOverride)) {}
  // Unpacks it again: 1 gives {1, false} and 3 gives {0, true}, where the 0 is a mere filler.
  std::pair<int, bool> levelAndOverride() const { return {Value() == LevelCount ? 0 : Value(), Value() == LevelCount}; }
};

struct VolumeComponentWithQuality : VolumeComponent {
  // Starts at the middle level, without the component's own values.
  ScalableSettingLevelParameter quality{this, 1, false};
};

// Over the 24 hours of a day.
struct AnimationCurveParameter : VolumeParameter<Curve> {
  // Two keys with the same value, at hour 0 and hour 24, make a curve that is constant until a
  // profile changes it.
  AnimationCurveParameter(VolumeComponent* owner, float constant)
      : VolumeParameter(owner, {.keys = {{0, constant}, {24, constant}}}) {}
};
using GradientParameter = VolumeParameter<std::vector<std::pair<float, Color>>>;

// Fog that thins with height, as a volume's profile holds it.
struct Fog : VolumeComponentWithQuality {
  // These percentages are a sixteenth, an eighth and a half; they bound screenResolutionPercentage
  // and give its default.
  static constexpr float minFogScreenResolutionPercentage = 6.25f, optimalFogScreenResolutionPercentage = 12.5f,
                         maxFogScreenResolutionPercentage = 50, unbounded = IPostProcessComponent::unbounded;
  static constexpr int maxFogSliceCount = 512;

  static bool IsFogEnabled() { return Volume::Blended<Fog>()->enabled; }
  static bool IsVolumetricFogEnabled() { return Volume::Blended<Fog>()->enableVolumetricFog; }
  // The factor is 1 / ln 1000, about 1 / 6.908. A layer 50 deep gets a scale height of about 7.24,
  // and over the full 50 the density falls to e^-6.908, or 0.001.
  static constexpr float ScaleHeightFromLayerDepth(float depth) { return depth * 0.144765f; }  // a thousandth is left
  bool EnableFog() const { return enabled; }

  VolumeParameter<bool> enabled{this, false}, enableTime{this, false}, cameraRelativeRendering{this, false};
  VolumeParameter<FogColorMode> colorMode{this, FogColorMode::SkyColor};
  VolumeParameter<Color> color{this, Color::gray}, tint{this, Color::white};
  // Both gradients start without any keys, so code that samples them has to cope with an empty
  // list.
  GradientParameter timeColor{this, {}}, timeTint{this, {}};
  VolumeParameter<float> fogDisplayDistance{this, 0, 0, unbounded}, fogDisplayRange{this, 0, 0, unbounded};
  // After the owner come the default, the least and the greatest value. The least meanFreePath is
  // 1, not 0, which keeps a division by it finite.
  VolumeParameter<float> maxFogDistance{this, 5000, 0, unbounded}, meanFreePath{this, 400, 1, unbounded};
  VolumeParameter<float> mipFogMaxMip{this, 0.5f, 0, 1}, mipFogNear{this, 0, 0, unbounded};
  VolumeParameter<float> mipFogFar{this, 1000, 0, unbounded}, baseHeight{this, 0}, maximumHeight{this, 50};
  AnimationCurveParameter timeMaxFogDistance{this, 400}, timeBaseHeight{this, 0};
  AnimationCurveParameter timemMaximumHeight{this, 50}, timeMeanFreePath{this, 5000};

  VolumeParameter<bool> enableVolumetricFog{this, false}, directionalLightsOnly{this, false}, filter{this, false};
  VolumeParameter<Color> albedo{this, Color::white};
  VolumeParameter<float> globalLightProbeDimmer{this, 1, 0, 1}, depthExtent{this, 64, 0.1f, unbounded};
  VolumeParameter<FogDenoisingMode> denoisingMode{this, FogDenoisingMode::Gaussian};
  // Anisotropy runs from -1 to 1 with 0 in the middle, unlike the shares around it, which run from
  // 0 to 1.
  VolumeParameter<float> anisotropy{this, 0, -1, 1}, sliceDistributionUniformity{this, 0.75f, 0, 1};
  VolumeParameter<FogControl> fogControlMode{this, FogControl::Balance};
  VolumeParameter<float> screenResolutionPercentage{this, optimalFogScreenResolutionPercentage,
                                                    minFogScreenResolutionPercentage, maxFogScreenResolutionPercentage};
  // At least one slice is kept, and maxFogSliceCount caps the number at 512.
  VolumeParameter<int> volumeSliceCount{this, 64, 1, maxFogSliceCount};
  VolumeParameter<float> volumetricFogBudget{this, 0.25f, 0, 1}, resolutionDepthRatio{this, 0.5f, 0, 1};
};
