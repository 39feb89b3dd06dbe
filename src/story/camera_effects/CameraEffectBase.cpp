#include "story/camera_effects/CameraEffectBase.h"

#include "engine/animation/Shot.h"
#include "engine/looks/Blit.h"
#include "story/cutscene/CameraEffectUtils.h"
#include "story/cutscene/CutsceneCameraPostEffect.h"
#include "story/cutscene/CutsceneUtils.h"

void CameraEffectBase::Cache() {
  if (std::exchange(isCached, true)) return;
  CameraEffectUtils::FindShaderAutoAdaptAsync(shaderPath, {this, &CameraEffectBase::TakeShader});
  const Shot* shot = CutsceneUtils::GetShotAtTime(Group(), FireTime());
  effectCamera = shot ? shot->Camera() : nullptr;
  if (effectCamera) DoCache();
}

void CameraEffectBase::TakeShader(const std::shared_ptr<Shader>& shader) {
  if (shader && isCached) material = std::make_shared<Material>(shader);
}

void CameraEffectBase::Trigger(Node*) {
  Cache();
  if (!effectCamera) return;
  isApplied = true;
  CutsceneCameraPostEffect::Get(*effectCamera)
      .RegisterEffectHandler({this, &CameraEffectBase::OnRenderPostEffectImage});
  DoApplyEffect();
  DoSetEffectValue(0);
}

void CameraEffectBase::UpdateTime(Node*, float sinceStart, float) {
  if (effectCamera && Duration() > 0) DoSetEffectValue(sinceStart / Duration());
}

// A jump into its time does not bring it back.
void CameraEffectBase::SetTime(Node*, float sinceStart, float) {
  if (sinceStart < 0 || sinceStart > Duration()) return Remove();
  if (isApplied) UpdateTime(nullptr, sinceStart, 0);
}

void CameraEffectBase::Remove() {
  if (!std::exchange(isApplied, false) || !effectCamera) return;
  DoRemoveEffect();
  CutsceneCameraPostEffect::Get(*effectCamera)
      .UnregisterEffectHandler({this, &CameraEffectBase::OnRenderPostEffectImage});
}

void CameraEffectBase::End(Node*) {
  Remove();
  if (!std::exchange(isCached, false)) return;
  if (effectCamera) DoClearCache();
  effectCamera = nullptr;
  material.reset();
}

void CameraEffectBase::OnRenderPostEffectImage(Camera&, RenderTexture& source, RenderTexture& destination) {
  if (material) {
    Draw(source, destination, *material);
  } else {
    Blit(source, destination);
  }
}
