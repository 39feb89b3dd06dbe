/*
 * Keeps one shader number, the switch of the surrounding light, in line with a state that all
 * callers share. The component writes it anew each frame: `on` where an override is allowed, else
 * the value last set.
 */
#include "render/lighting/SceneSHLight.h"

#include "base/The.h"
#include "engine/looks/Shader.h"
#include "engine/templates/Class.h"

static Class<SceneSHLight> sceneSHLightEntry{"SceneSHLight"};

namespace {
constexpr const char* shSwitch = "_LightSHSwitch";
struct SHState {
  float GlobaleCurSHSwitchValue = 0;
  bool GlobalAllowStateOverride = false, m_LastAllowStateOverride = false;
};
}

void SceneSHLight::Switch(float value, bool allowStateOverride) {
  The<SHState>().GlobaleCurSHSwitchValue = value;
  The<SHState>().GlobalAllowStateOverride = allowStateOverride;
  TheShaderGlobals().SetNumber(shSwitch, value);
}

void SceneSHLight::PushCurrentState() {
  auto& state = The<SHState>();
  state.m_LastAllowStateOverride = state.GlobalAllowStateOverride;
  // Read from the shader, because `OnFrame` may have sent `on` without storing it: with 0 stored
  // and an override allowed, 2 is saved.
  state.GlobaleCurSHSwitchValue = TheShaderGlobals().Number(shSwitch);
}

void SceneSHLight::PopCurrentState() {
  Switch(The<SHState>().GlobaleCurSHSwitchValue, The<SHState>().m_LastAllowStateOverride);
}

void SceneSHLight::OnFrame() {
  const auto& state = The<SHState>();
  TheShaderGlobals().SetNumber(shSwitch, state.GlobalAllowStateOverride ? on : state.GlobaleCurSHSwitchValue);
}
