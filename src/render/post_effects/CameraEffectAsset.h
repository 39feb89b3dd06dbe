/*
 * Describes the effects as assets: a base class that owns shader and material, and three kinds
 * that add their values and a `Draw`. `SceneCameraEffects` picks one, calls `Prepare` when it is
 * chosen by position and then `OnDrawCamera` for each picture it renders. Every kind lists its
 * copied members in `Fields`, which `CopyValues` walks through.
 */
#pragma once
#include "engine/looks/Texture.h"
#include "engine/templates/DataAsset.h"
#include "render/post_effects/ImageEffect.h"

// An effect over the whole picture, with its values, of which a scene lists some (`SceneCameraEffects`).
class CameraEffectAsset : public Asset {
 public:
  static constexpr AssetType Type = AssetType::Other;
  static constexpr const char* AssetPathRoot = "Assets/OriginalRes/Scenes/scenes_map/ScenesEffect/CameraEffectAssets/";

  // May be called repeatedly; it is also run before each drawing, so a changed shader needs no
  // further call.
  void AfterLoad();
  virtual void Prepare() {}                                  // it has been made the active one
  virtual void CopyFrom(const CameraEffectAsset& from) = 0;  // of another kind only the shader
  void OnDrawCamera(RenderTexture& source, RenderTexture& destination);

  // The number that `FindAsset` searches for, not the index in the scene's list. A copy within one
  // kind takes it over too, and the first match then wins.
  int effectPos = -1;
  std::shared_ptr<Shader> shader;

 protected:
  // The shader is looked up by name at construction and can be replaced afterwards. `kind` is
  // stored as a bare pointer, so it must outlive the asset, as a string literal does.
  CameraEffectAsset(const char* kind, const char* ownShader) : shader(Shader::Find(ownShader)), kind(kind) {}
  virtual void Draw(RenderTexture& source, RenderTexture& destination, Material& material) = 0;

  // Copies the shader in any case, and the rest only if `from` is of the same kind, which the cast
  // finds out. From frost to motion blur just the shader goes over, and `effectPos` stays as it
  // was. A new value must be added to `Fields`, or copies silently keep their old one.
  template <class Self>
  static void CopyValues(Self& to, const CameraEffectAsset& from) {
    to.shader = from.shader;
    const auto* same = dynamic_cast<const Self*>(&from);
    if (same)
      [&]<auto... member>(FieldList<member...>) { ((to.*member = same->*member), ...); }(typename Self::Fields());
  }

 private:
  const char* kind;
  std::shared_ptr<Material> material;
};

struct FastBloomAsset : CameraEffectAsset {
  FastBloomAsset() : CameraEffectAsset("fastbloom", "Hidden/FastMobileBloom") {}
  void CopyFrom(const CameraEffectAsset& from) override { CopyValues(*this, from); }
  void Draw(RenderTexture& source, RenderTexture& destination, Material& material) override;

  int blurIterations = 2;
  float blurSize = 1, intensity = 1, threshold = 0.25f;
  using Self = FastBloomAsset;
  using Fields = FieldList<&Self::effectPos, &Self::shader, &Self::blurIterations, &Self::blurSize, &Self::intensity,
                           &Self::threshold>;
};

struct FrostAsset : CameraEffectAsset {
  FrostAsset() : CameraEffectAsset("frost", "Hidden/FrostEffect") {}
  void CopyFrom(const CameraEffectAsset& from) override { CopyValues(*this, from); }
  void Draw(RenderTexture& source, RenderTexture& destination, Material& material) override;

  float distortion = 0.1f, edgeSharpness = 1, frostAmount = 0.5f, max = 0.5f, min = 0.1f;
  float seeThrougnness = 0.2f, speed = 0.1f;
  // Copied as shared pointers, so a copy uses the same textures as its source.
  std::shared_ptr<Surface> frostNormal, frostTex;
  using Self = FrostAsset;
  using Fields =
      FieldList<&Self::effectPos, &Self::shader, &Self::distortion, &Self::edgeSharpness, &Self::frostAmount,
                &Self::max, &Self::min, &Self::seeThrougnness, &Self::speed, &Self::frostNormal, &Self::frostTex>;
};

struct MotionBlurAsset : CameraEffectAsset {
  MotionBlurAsset() : CameraEffectAsset("motionblur", "Hidden/MotionBlur") {}
  // Forgets the start, so that an effect chosen again plays for its full time.
  void Prepare() override { beginTime.reset(); }
  void CopyFrom(const CameraEffectAsset& from) override { CopyValues(*this, from); }
  void Draw(RenderTexture& source, RenderTexture& destination, Material& material) override;

  float centerX = 0.5f, centerY = 0.5f, offset = 0.5f, sampleStrength = 1;
  float lastTime = 3;  // real seconds from its first picture; below 0 for ever
  int iterationNumber = 5;
  // Empty until the first picture is drawn. It is left out of `Fields`, so a copy does not inherit
  // how far its source has played.
  std::optional<double> beginTime;
  using Self = MotionBlurAsset;
  using Fields = FieldList<&Self::effectPos, &Self::shader, &Self::centerX, &Self::centerY, &Self::offset,
                           &Self::sampleStrength, &Self::lastTime, &Self::iterationNumber>;
};
