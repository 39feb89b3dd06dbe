/*
 * Enlists a light with the shared manager while it is enabled, and works out the direction and
 * colour that the manager sends to the shaders. Every enabled light gets a late frame, but only
 * the one in use passes it on as an update.
 */
#include "render/lighting/CustomSceneLight.h"

#include "engine/templates/Class.h"
#include "render/lighting/CustomSceneLightsManager.h"

static Class<CustomSceneLight> customSceneLightEntry{"CustomSceneLight"};

void CustomSceneLight::OnEnable() { CustomSceneLightsManager::Instance().Register(this); }
void CustomSceneLight::OnLateFrame() {
  auto& lights = CustomSceneLightsManager::Instance();
  if (lights.GetCustomSceneLightInUse() == this) lights.Update();
}
void CustomSceneLight::OnDisable() { CustomSceneLightsManager::Instance().Unregister(this); }

Vec3 CustomSceneLight::CalculateCustomMainLightDir() const {
  Vec3 angles = node.Euler() + *_MainLightEulerAngleOffset;
  const float pitch = std::abs(angles.x), limit = look->_MainLightEulerAngleLimit;
  // Keeps the pitch near level, near 180 or near 360. With a limit of 30, 50 becomes 30, 350
  // stays, and 120, whose cosine is negative, becomes 135. The sign is put back afterwards.
  const auto [least, most] = std::cos(ToRadians(pitch)) < 0 ? std::pair(135.f, 225.f)
                             : pitch <= 90                  ? std::pair(0.f, limit)
                                                            : std::pair(360 - limit, 360.f);
  angles.x = std::max(least, std::min(pitch, most)) * (angles.x < 0 ? -1 : 1);
  return -(Quat::Euler(angles) * Vec3::forward);
}

Color CustomSceneLight::CalculateParticleCustomMainLightColor() const {
  return particles->_CustomParticleMainLightColor * particles->_CustomParticleMainLightIntensity;
}

void CustomSceneLight::CutsceneSetCustomLight(Vec3 offset) {
  // Only the first change is remembered, so a second one before the reset can't replace the
  // scene's own offset.
  if (!cacheOffsetWhenCutsceneChange) cacheOffsetWhenCutsceneChange = *_MainLightEulerAngleOffset;
  _MainLightEulerAngleOffset = offset;
}

void CustomSceneLight::CutsceneResetCustomLight() {
  if (const auto own = std::exchange(cacheOffsetWhenCutsceneChange, {})) _MainLightEulerAngleOffset = *own;
}
