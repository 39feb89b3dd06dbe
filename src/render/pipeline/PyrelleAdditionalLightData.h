/*
 * Holds the choices of one light as plain settings, each tied to a name in quotes; no method here
 * acts on them.
 */
#pragma once
#include "engine/animation/Curve.h"
#include "engine/templates/Ui.h"

// Where one light departs from the settings of the pipeline.
class PyrelleAdditionalLightData : public Component {
 public:
  // Nothing in this class applies the pipeline's values when this is set, so code that reads the
  // other settings has to test it.
  Setting<bool> m_UsePipelineSettings{this, "m_UsePipelineSettings"};
  Setting<float> m_ShadowSlopeBias{this, "m_ShadowSlopeBias"};
  Setting<bool> m_ApplyRangeAttenuation{this, "m_ApplyRangeAttenuation"};
  Setting<bool> m_VolumetricEnable{this, "m_VolumetricEnable"};
  Setting<float> m_Radius{this, "m_Radius"};
  Setting<bool> m_EnableTimeParam{this, "m_EnableTimeParam"};
  Setting<Curve> m_TimeMultiplier{this, "m_TimeMultiplier"};
  Setting<float> m_Multiplier{this, "m_Multiplier"};
  Setting<float> m_ShadowDimmer{this, "m_ShadowDimmer"};
  Setting<int> m_FadeDistance{this, "m_FadeDistance"};
  Setting<Color> m_SupplementColor{this, "m_SupplementColor"};
};
