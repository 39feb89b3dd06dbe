/*
 * Declares full-screen picture effects, each of which gives CameraEffectBase the name of its
 * shader and overrides only the steps it needs. DoSetEffectValue turns a moment into the numbers
 * for that moment, and Draw takes a source picture to a destination through a material. Settings
 * hold what is configured, while plain members such as focus, intensity, offset and currParams
 * hold what is worked out while the effect runs. Effects with nothing to work out for a moment
 * override Draw alone.
 */
#pragma once
#include <optional>

#include "story/camera_effects/CameraEffectBase.h"

// What is out of focus blurs; `reverse` blurs what is in it.
class CameraDepthOfField : public CameraEffectBase {
 public:
  CameraDepthOfField() : CameraEffectBase("Hidden/DepthOfFieldShader") {}

 protected:
  struct Focus {
    float distance, range, blurSize;
  };
  // The base ignores the moment and answers with its plain settings. It is virtual so that a
  // subclass can take the three numbers from elsewhere and leave DoSetEffectValue and Draw as they
  // are.
  virtual Focus FocusAt(float) const { return {focusDistance, focusRange, blurSize}; }

 private:
  void DoApplyEffect() override;
  // Takes a snapshot: a setting changed afterwards reaches focus only with the next call.
  void DoSetEffectValue(float at) override { focus = FocusAt(at); }
  void Draw(RenderTexture& source, RenderTexture& destination, Material& material) override;

  Setting<float> focusDistance{this, "focusDistance", 5.f}, focusRange{this, "focusRange", 5.f};
  Setting<float> blurSize{this, "blurSize", 1.f};
  Setting<float> focusAttenuation{this, "focusAttenuation", 1.f}, focusMultiplier{this, "focusMultiplier", 1.f};
  Setting<int> iteration{this, "iteration", 2}, blurTextureMultiplier{this, "blurTextureMultiplier", 2};
  Setting<bool> reverse{this, "reverse"};
  // All zero until DoSetEffectValue has run once; the defaults of the settings are not in it
  // before that.
  Focus focus{};
};

// The same with a focus that moves.
class CameraDepthOfFieldCurve : public CameraDepthOfField {
 private:
  // Private, yet still reached through the virtual call in DoSetEffectValue. It does not read the
  // plain distance, range and blur size of the base. With the default curves it gives 5, 5 and 1
  // at each moment, the same as the defaults there.
  Focus FocusAt(float at) const override {
    return {focusDistanceCurve->At(at), focusRangeCurve->At(at), blurSizeCurve->At(at)};
  }
  Setting<Curve> focusDistanceCurve{this, "focusDistanceCurve", Constant(5)};
  Setting<Curve> focusRangeCurve{this, "focusRangeCurve", Constant(5)};
  Setting<Curve> blurSizeCurve{this, "blurSizeCurve", Constant(1)};
};

class CameraFisheye : public CameraEffectBase {
 public:
  CameraFisheye() : CameraEffectBase("Hidden/FisheyeShader") {}
  // A reference to the member, not a copy: whoever keeps it sees later values too, and must not
  // outlive the effect.
  const Vec4& Intensity() const { return intensity; }

 private:
  void DoApplyEffect() override;
  void DoSetEffectValue(float at) override;
  void DoRemoveEffect() override;
  void Draw(RenderTexture& source, RenderTexture& destination, Material& material) override;

  Setting<float> strengthXStart{this, "strengthXStart"}, strengthYStart{this, "strengthYStart"};
  Setting<float> strengthXEnd{this, "strengthXEnd", 0.75f}, strengthYEnd{this, "strengthYEnd", 1.f};
  Setting<float> fovStart{this, "fovStart", 60.f}, fovEnd{this, "fovEnd", 100.f};
  float usualFov = 60;
  Vec4 intensity;
};

// Seen in a glass ball, as far around as the curve says.
class CameraFisheyeV2 : public CameraEffectBase {
 public:
  CameraFisheyeV2() : CameraEffectBase("Hidden/FisheyeV2Shader") {}
  const Vec4& Params() const { return currParams; }  // focal length, distance and radius of the plane behind the ball

 private:
  void DoCache() override;
  void DoClearCache() override;
  void DoSetEffectValue(float at) override;
  void Draw(RenderTexture& source, RenderTexture& destination, Material& material) override;

  Setting<Curve> lensDegreeCurve{this, "lensDegreeCurve", Constant(90)};
  Setting<Curve> planeDistanceCurve{this, "planeDistanceCurve", Constant(0)};
  Setting<bool> syncCameraFov{this, "syncCameraFov"};
  float usualFov = 60;
  Vec4 currParams;
};

// Has no settings and keeps no values of its own, so Draw is the only step it overrides.
class CameraInvertedColor : public CameraEffectBase {
 public:
  CameraInvertedColor() : CameraEffectBase("Hidden/InvertedColorShader") {}

 private:
  void Draw(RenderTexture& source, RenderTexture& destination, Material& material) override;
};

// Only the picture shakes, not the camera.
class CameraShakeCurved : public CameraEffectBase {
 public:
  CameraShakeCurved() : CameraEffectBase("Hidden/CameraShakeShader") {}
  const Vec4& Offset() const { return offset; }

 private:
  void DoSetEffectValue(float at) override;
  void Draw(RenderTexture& source, RenderTexture& destination, Material& material) override;

  Setting<bool> horizontal{this, "horizontal", true}, vertical{this, "vertical", true};
  // Read as time, value and two slopes, the keys make a straight line: it rises by 0.1 over one
  // unit of time, which is the slope given at both ends. Halfway the strength is 0.05.
  Setting<Curve> noiseStrengthCurve{this, "noiseStrengthCurve", Curve{{{0, 0, 0.1f, 0.1f}, {1, 0.1f, 0.1f, 0.1f}}}};
  Vec4 offset;
};

class CameraSketch : public CameraEffectBase {
 public:
  CameraSketch() : CameraEffectBase("Hidden/SketchEffectShader") {}

 private:
  void Draw(RenderTexture& source, RenderTexture& destination, Material& material) override;
  Setting<float> tileFactor{this, "tileFactor", 1.f};
};

// Gives the picture other colours by a table: a strip of squares, one for each blue. Chosen layers keep their own.
class CameraLUT : public CameraEffectBase {
 public:
  CameraLUT() : CameraEffectBase("Hidden/LUTEffectShader") {}
  const Vec4& Params() const { return currParams; }

  Setting<std::shared_ptr<const Surface>> lutTexure{this, "lutTexure"};
  Setting<bool> invertLutTexture{this, "invertLutTexture", true}, useLayerMask{this, "useLayerMask"};
  Setting<int> layerMask{this, "layerMask"};
  Setting<Curve> blendIntensityCurve{this, "blendIntensityCurve", Constant(1)};

 private:
  void DoCache() override;
  void DoClearCache() override;
  void DoApplyEffect() override;
  void DoSetEffectValue(float at) override;
  void DoRemoveEffect() override;
  void Draw(RenderTexture& source, RenderTexture& destination, Material& material) override;
  void AlignMaskCamera();

  Handle<Camera> maskCam;  // draws those layers over the rest
  // As a bit mask, -1 has every bit set, so the starting value leaves out no layer.
  int usualMask = -1;
  Vec4 currParams;
};
