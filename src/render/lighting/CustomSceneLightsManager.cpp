/*
 * Picks one of the registered lights and writes its look to the global shader state. An update
 * drops dead handles, sorts by falling priority, takes the light in front and sends first the
 * switches, then the values that are switched on. It is driven from outside, by the late frame of
 * the light in use, and by each light that leaves.
 */
#include "render/lighting/CustomSceneLightsManager.h"

#include "engine/looks/Shader.h"
#include "render/lighting/CustomSceneLight.h"
#include "render/pipeline/ShaderKeywordStrings.h"

// Takes looks instead of a light, so that empty ones can switch everything off where no light is
// left.
static void PushSwitches(const CustomSceneLight::Look& look, const CustomSceneLight::ParticleLook& particles) {
  auto& globals = TheShaderGlobals();
  globals.SetNumber("_UseCustomMainLightDir", look._EnableCharacterCustomNoShadowMainLight);
  globals.SetKeyword(ShaderKeywordStrings::UseCharacterFillLight, look._EnableCharacterFillLight);
  globals.SetKeyword(ShaderKeywordStrings::UseCharacterCustomIBL, look._CustomEnvironmentCubemap != nullptr);
  globals.SetKeyword("_ENABLE_PARTICLE_CUSTOM_LIGHT", particles._EnableParticleCustomNoShadowMainLight);
  globals.SetNumber("_CustomGILerpValue", look._CustomGILerpValue);  // it has no switch of its own
}

static void PushValues(const CustomSceneLight& light) {
  auto& globals = TheShaderGlobals();
  const auto& look = *light.look;
  globals.SetNumber("_CharacterShadowStrength", look._CharacterShadowStrength);
  globals.SetColor("_CustomGIColor", look._CustomGIColor);
  if (look._EnableCharacterCustomNoShadowMainLight) {
    const Vec3 direction = light.CalculateCustomMainLightDir();
    globals.SetVector("_CustomMainLightDir", {direction.x, direction.y, direction.z, 0});
    globals.SetColor("_CustomCharMainLightColor", look._CustomCharMainLightColor);
    globals.SetNumber("_CustomCharMainLightDensity", look._CustomCharMainLightDensity);
    globals.SetNumber("_CustomCharMainLightLerpValue", look._CustomCharMainLightLerpValue);
  }
  if (look._EnableCharacterFillLight) {
    globals.SetColor("_CharFillLightColor", look._CharacterFillLightColor);
    globals.SetNumber("_CharFillLightDensity", look._CharacterFillLightDensity);
    // Turned round for the shader: a range of 0.3 is sent as 0.7, so a wider range means a smaller
    // number.
    globals.SetNumber("_CharacterFillLightRange", 1 - look._CharacterFillLightRange);
  }
  if (look._CustomEnvironmentCubemap) {
    globals.SetTexture("_CustomEnvironmentCubemap", look._CustomEnvironmentCubemap);
    globals.SetNumber("_CustomIBLPower", look._CustomIBLPower);
  }
  if (light.particles->_EnableParticleCustomNoShadowMainLight) {
    globals.SetColor("_CustomParticleMainLightColor", light.CalculateParticleCustomMainLightColor());
  }
}

void CustomSceneLightsManager::Register(CustomSceneLight* light) {
  // A light is entered once, at the end. In an empty list that is also the front, so its own late
  // frame starts the updates; otherwise it waits for the next sort.
  if (light && std::ranges::count(customSceneLights, Handle(light)) == 0) customSceneLights.emplace_back(light);
}

void CustomSceneLightsManager::Unregister(CustomSceneLight* light) {
  std::erase(customSceneLights, Handle(light));
  // Needed at once: if the last light has left, no late frame follows that would switch its look
  // off.
  Update();
}

void CustomSceneLightsManager::ValidateCustomSceneLights() {
  std::erase_if(customSceneLights, [](const auto& light) { return !light; });
}

void CustomSceneLightsManager::SortCustomSceneLightsByPriority() {
  ValidateCustomSceneLights();
  // Stable, so of two lights with priority 2 the one that stood first stays in front, and they
  // don't change places from frame to frame.
  std::ranges::stable_sort(customSceneLights, std::greater(), [](const auto& light) { return *light->priority; });
}

CustomSceneLight* CustomSceneLightsManager::GetCustomSceneLightInUse() const {
  return customSceneLights.empty() ? nullptr : customSceneLights.front().Get();
}

void CustomSceneLightsManager::Update() {
  SortCustomSceneLightsByPriority();
  const CustomSceneLight* light = GetCustomSceneLightInUse();
  // Default looks have each switch off and no cubemap, and the GI lerp value goes to 0.
  if (!light) return PushSwitches({}, {});
  PushSwitches(light->look, light->particles);
  PushValues(*light);
}
