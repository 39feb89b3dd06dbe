/*
 * Lends the look of the cutscene's light to the scene's figures and takes it back afterwards.
 * Lights are registered during loading, then come the begin, a sync for each frame and the end.
 * The cached state doubles as the sign that the takeover happened, and without it syncing and the
 * setters do nothing.
 */
#include "story/cutscene/PlotClipLightManager.h"

#include "render/lighting/SceneCharactorLight.h"
#include "render/lighting/SceneSHLight.h"
#include "story/cutscene/PlotClipLight.h"

void PlotClipLight::OnFrame() { PlotClipLightManager::Instance().currentLight = this; }

void PlotClipLightManager::RegisterLight(Light& light) {
  constexpr int figures = 1 << layers::Models | 1 << layers::Ships;
  // Keeps the cutscene's suns off the scenery.
  light.SetMask(figures);
  allLights.emplace_back(light.node.GetOrAdd<PlotClipLight>());
}

// Null if the takeover didn't happen or the scene's light has gone since.
Light* PlotClipLightManager::SceneLight() const {
  return cachedProps && sceneCharacterLight ? sceneCharacterLight->node.Get<Light>() : nullptr;
}

void PlotClipLightManager::NotifyPlotBegin() {
  const auto found = FindAll<SceneCharactorLight>();
  const Light* sun = found.empty() ? nullptr : found.front()->node.Get<Light>();
  // Leaving before anything is cached lets the cutscene's lights keep their masks and shine
  // themselves.
  if (!sun || sun->GetKind() != Light::Kind::Sun) return;
  const SceneCharactorLight& figures = *found.front();
  sceneCharacterLight = found.front();
  // The sun's own direction and color are noted too, since the two setters change them directly.
  cachedProps = {.sceneLightDirection = sun->node.Forward(),
                 .direction = figures.Direction,
                 .sceneLightColor = sun->Color(),
                 .color = figures.CharactorLightColor,
                 .receiveShadowFromScene = figures.ReceiveShadowFromScene,
                 .customDirection = figures.CustomDirection,
                 .intensity = figures.Intensity};
  SceneSHLight::PushCurrentState();
  for (const auto& clipLight : allLights) {
    // With an empty mask a light reaches nothing but stays active, so it can still report itself
    // as the current one and be copied from.
    if (clipLight) clipLight->light->SetMask(0);
  }
}

void PlotClipLightManager::SyncLight() {
  if (!SceneLight() || !currentLight) return;
  const Light& light = *currentLight->light;
  SceneCharactorLight& figures = *sceneCharacterLight;
  figures.ReceiveShadowFromScene = false;
  figures.Intensity = light.Intensity();
  figures.CharactorLightColor = light.Color();
  figures.CustomDirection = true;
  // The figures want the way towards the light: one shining along (0, -1, 0) gives (0, 1, 0).
  figures.Direction = light.node.Forward() * -1;
  figures.UpdateProperty();
  figures.UpdateKeyWord();
  SceneSHLight::DisableSHLight(false);
}

void PlotClipLightManager::NotifyPlotEnd() {
  if (Light* light = SceneLight()) {
    SceneCharactorLight& figures = *sceneCharacterLight;
    light->node.SetForward(cachedProps->sceneLightDirection);
    light->SetColor(cachedProps->sceneLightColor);
    figures.ReceiveShadowFromScene = cachedProps->receiveShadowFromScene;
    figures.CustomDirection = cachedProps->customDirection;
    figures.Direction = cachedProps->direction;
    figures.CharactorLightColor = cachedProps->color;
    figures.Intensity = cachedProps->intensity;
    figures.UpdateProperty();
    figures.UpdateKeyWord();
  }
  // Stands apart from the restoring above, because the pushed state has to be popped even if the
  // scene's light is gone.
  if (cachedProps) SceneSHLight::PopCurrentState();
  cachedProps.reset();
  sceneCharacterLight = nullptr;
  currentLight = nullptr;
  allLights.clear();
}

void PlotClipLightManager::SetSceneLightDirection(const Vec3& direction) {
  if (Light* light = SceneLight()) light->node.SetForward(direction);
}

void PlotClipLightManager::SetSceneLightColor(const Color& color) {
  if (Light* light = SceneLight()) light->SetColor(color);
}
