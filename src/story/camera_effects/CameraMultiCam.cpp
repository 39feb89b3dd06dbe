/*
 * Merges the pictures of several cameras into one composite texture. DoCache creates it, hooks
 * this effect to each listed camera and hands the texture to the target images and materials.
 * Whenever one of those cameras has drawn, OnRenderPostEffectImage lets AddTo put its part into
 * the composite; for the effect camera the same handler can show the composite instead of its own
 * picture. DoClearCache undoes the links before it lets go of the texture.
 */
#include "story/camera_effects/CameraMultiCam.h"

#include "engine/device/Screen.h"
#include "engine/looks/Blit.h"
#include "engine/templates/Class.h"
#include "story/cutscene/CutsceneCameraPostEffect.h"

static Class<CameraMultiCam> cameraMultiCamEntry{"CameraMultiCam"};

void CameraMultiCam::DoCache() {
  constexpr float beforeAllOthers = -100;
  composite = std::make_shared<RenderTexture>(TheScreen().width, TheScreen().height);
  for (const auto& camera : *cameras) {
    if (!camera) continue;
    // Cameras of lower depth draw first, so the parts are in the composite before the effect
    // camera shows it.
    camera->SetDepth(beforeAllOthers);
    camera->SetClear(Camera::Clear::Color);
    camera->SetColor(Color::black);
    camera->SetTarget(nullptr);
    CutsceneCameraPostEffect::Get(*camera).RegisterEffectHandler({this, &CameraEffectBase::OnRenderPostEffectImage});
    camera->SetEnabled(true);
    camera->node.SetActive(true);
  }
  for (const auto& image : *targetImages) {
    if (!image) continue;
    image->SetTexture(composite);
    image->SetEnabled(true);
  }
  for (const auto& [material, name] : *targetMaterialParams) {
    if (material && !name.empty()) material->SetTexture(name, composite);
  }
}

void CameraMultiCam::DoClearCache() {
  for (const auto& camera : *cameras) {
    if (!camera) continue;
    // Has to name the same object and method as in DoCache, or the handler would stay registered.
    CutsceneCameraPostEffect::Get(*camera).UnregisterEffectHandler({this, &CameraEffectBase::OnRenderPostEffectImage});
    camera->SetEnabled(false);
  }
  for (const auto& image : *targetImages) {
    if (!image) continue;
    image->SetTexture(nullptr);
    image->SetEnabled(false);
  }
  for (const auto& [material, name] : *targetMaterialParams) {
    if (material && !name.empty()) material->SetTexture(name, nullptr);
  }
  composite.reset();
}

void CameraMultiCam::OnRenderPostEffectImage(Camera& camera, RenderTexture& source, RenderTexture& destination) {
  // The effect camera never adds a part. Without a composite, or when output to it is off, its own
  // picture passes unchanged.
  if (&camera == GetEffectCamera()) return Blit(outputToPlotCamera && composite ? *composite : source, destination);
  Blit(source, destination);
  // The place in the list chooses the mask channel: the second camera has part 1 and gets {0, 1,
  // 0, 1}. Reordering the cameras therefore changes who fills which area.
  const auto part = std::ranges::find(*cameras, &camera, &Handle<Camera>::Get);
  if (composite && part != cameras->end()) AddTo(static_cast<int>(part - cameras->begin()), source);
}

void CameraMultiCam::AddTo(int part, RenderTexture& source) {
  static constexpr Vec4 colorMasks[] = {{1, 0, 0, 1}, {0, 1, 0, 1}, {0, 0, 1, 1}};
  Material* material = GetEffectMaterial();
  // With no mask or material nothing can be divided, so each picture replaces the whole composite
  // and the last one drawn stays.
  if (!*maskTexture || !material) return Blit(source, *composite);
  // Draw writes to the composite, which cannot be read in the same pass, so the shader gets what
  // the others have drawn from this copy.
  const auto others = RenderTexture::Temporary(composite->width, composite->height, composite->format);
  Blit(*composite, *others);
  material->SetTexture("_RestTex", others);
  material->SetTexture("_MaskTex", maskTexture);
  material->SetVector("_ColorMask", part < std::ssize(colorMasks) ? colorMasks[part] : Vec4());
  Draw(source, *composite, *material);
}

void CameraMultiCam::Draw(RenderTexture& source, RenderTexture& destination, Material& material) {
  Blit(source, destination, &material);
}
