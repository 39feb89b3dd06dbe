#include "story/camera_effects/CameraEffects.h"

#include "base/Random.h"
#include "engine/looks/Blit.h"
#include "engine/templates/Class.h"
#include "story/cutscene/CutsceneCameraPostEffect.h"

static Class<CameraDepthOfField> cameraDepthOfFieldEntry{"CameraDepthOfField"};
static Class<CameraDepthOfFieldCurve> cameraDepthOfFieldCurveEntry{"CameraDepthOfFieldCurve"};
static Class<CameraFisheye> cameraFisheyeEntry{"CameraFisheye"};
static Class<CameraFisheyeV2> cameraFisheyeV2Entry{"CameraFisheyeV2"};
static Class<CameraInvertedColor> cameraInvertedColorEntry{"CameraInvertedColor"};
static Class<CameraShakeCurved> cameraShakeCurvedEntry{"CameraShakeCurved"};
static Class<CameraSketch> cameraSketchEntry{"CameraSketch"};
static Class<CameraLUT> cameraLutEntry{"CameraLUT"};

void CameraDepthOfField::DoApplyEffect() { GetEffectCamera()->SetDepthTexture(Camera::DepthTexture::Depth); }

void CameraDepthOfField::Draw(RenderTexture& source, RenderTexture& destination, Material& material) {
  material.SetNumber("_BlurSize", focus.blurSize);
  material.SetNumber("_FocusDistance", focusMultiplier * focus.distance);
  material.SetNumber("_FocusRange", focusMultiplier * focus.range);
  material.SetNumber("_FocusAttenuation", focusAttenuation);
  material.SetNumber("_factor_a", reverse ? -1 : 1);
  material.SetNumber("_factor_b", reverse ? 1 : 0);

  const auto confusion = RenderTexture::Temporary(source.width, source.height, source.format);
  Blit(source, *confusion, &material, 0);
  material.SetTexture("_CocTex", confusion);
  const int part = std::max(*blurTextureMultiplier, 1);
  const auto smaller = [&] {
    return RenderTexture::Temporary(std::max(source.width / part, 1), std::max(source.height / part, 1), source.format);
  };
  const auto blurred = smaller(), between = smaller();
  Blit(source, *blurred);
  for (int i = 0; i < iteration; ++i) {
    Blit(*blurred, *between, &material, 1);
    Blit(*between, *blurred, &material, 2);
  }
  material.SetTexture("_BlurTex", blurred);
  Blit(source, destination, &material, 3);
}

void CameraFisheye::DoApplyEffect() { usualFov = GetEffectCamera()->Fov(); }
void CameraFisheye::DoRemoveEffect() { GetEffectCamera()->SetFov(usualFov); }

void CameraFisheye::DoSetEffectValue(float at) {
  constexpr float unit = 80.f / 512;
  Camera& camera = *GetEffectCamera();
  camera.SetFov(Lerp(*fovStart, *fovEnd, at));
  const Area pixels = camera.PixelArea();
  const float aspect = pixels.height > 0 ? pixels.width / pixels.height : 1;
  const float x = aspect * Lerp(*strengthXStart, *strengthXEnd, at) * unit;
  const float y = Lerp(*strengthYStart, *strengthYEnd, at) * unit;
  intensity = {x, y, x, y};
}

void CameraFisheye::Draw(RenderTexture& source, RenderTexture& destination, Material& material) {
  material.SetVector("intensity", intensity);
  Blit(source, destination, &material);
}

void CameraFisheyeV2::DoCache() { usualFov = GetEffectCamera()->Fov(); }
void CameraFisheyeV2::DoClearCache() { GetEffectCamera()->SetFov(usualFov); }

void CameraFisheyeV2::DoSetEffectValue(float at) {
  constexpr float most = 10000;
  const float degree = lensDegreeCurve->At(at), distance = planeDistanceCurve->At(at);
  const float focal = std::clamp(1 / std::sin(ToRadians(degree) / 2), 1.f, most);
  const float radius = std::clamp((focal + distance) / std::sqrt(focal * focal - 1), 1.f, most);
  currParams = {focal, distance, radius, 0};
  if (syncCameraFov) GetEffectCamera()->SetFov(degree);
}

void CameraFisheyeV2::Draw(RenderTexture& source, RenderTexture& destination, Material& material) {
  material.SetVector("_Params", currParams);
  Blit(source, destination, &material);
}

void CameraInvertedColor::Draw(RenderTexture& source, RenderTexture& destination, Material& material) {
  Blit(source, destination, &material);
}

void CameraShakeCurved::DoSetEffectValue(float at) {
  const float strength = noiseStrengthCurve->At(at);
  const auto chance = [&](bool shakes) { return shakes ? strength * Random::Float(-1, 1) : 0; };
  const float across = chance(horizontal), up = chance(vertical);
  offset = {strength, strength, across, up};
}

void CameraShakeCurved::Draw(RenderTexture& source, RenderTexture& destination, Material& material) {
  material.SetVector("_EffectAmpOffset", offset);
  Blit(source, destination, &material);
}

void CameraSketch::Draw(RenderTexture& source, RenderTexture& destination, Material& material) {
  material.SetNumber("_TileFactor", tileFactor);
  material.SetNumber("_BlendFactor", 1);
  Blit(source, destination, &material);
}

void CameraLUT::DoCache() {
  const Camera& shown = *GetEffectCamera();
  usualMask = shown.Mask();
  if (!useLayerMask) return;
  maskCam = Copy(shown, shown.node.Parent());
  maskCam->node.SetName(fmt::format("{}_maskCamera", shown.node.Name()));
  DestroyNow(maskCam->node.Get<CutsceneCameraPostEffect>());
  AlignMaskCamera();
  maskCam->SetMask(layerMask);
  maskCam->SetClear(Camera::Clear::Nothing);
  maskCam->SetDepth(shown.Depth() + 1);
  maskCam->node.SetActive(true);
}

void CameraLUT::AlignMaskCamera() {
  if (!maskCam) return;
  const Camera& shown = *GetEffectCamera();
  maskCam->node.SetIndex(shown.node.Index() + 1);
  maskCam->node.SetLocalPosition(shown.node.LocalPosition());
  maskCam->node.SetLocalRotation(shown.node.LocalRotation());
  maskCam->node.SetLocalScale(shown.node.LocalScale());
  maskCam->SetFov(shown.Fov());
}

void CameraLUT::DoClearCache() {
  if (maskCam) Destroy(&maskCam->node);
}
void CameraLUT::DoApplyEffect() { GetEffectCamera()->SetMask(usualMask & ~*layerMask); }
void CameraLUT::DoRemoveEffect() { GetEffectCamera()->SetMask(usualMask); }

void CameraLUT::DoSetEffectValue(float at) {
  AlignMaskCamera();
  if (!*lutTexure || (*lutTexure)->width <= 0 || (*lutTexure)->height <= 0) return;
  const int width = (*lutTexure)->width, height = (*lutTexure)->height;
  currParams = {1.f / static_cast<float>(width), 1.f / static_cast<float>(height),
                static_cast<float>(width / height - 1), blendIntensityCurve->At(at)};
}

void CameraLUT::Draw(RenderTexture& source, RenderTexture& destination, Material& material) {
  if (!*lutTexure) return Blit(source, destination);
  material.SetTexture("_LookupTex2D", lutTexure);
  material.SetVector("_Params", currParams);
  material.SetVector("_Params2", invertLutTexture ? Vec4{-1, 1, 0, 0} : Vec4{1, 0, 0, 0});
  Blit(source, destination, &material);
}
