#pragma once
#include "engine/templates/Ui.h"

enum class CameraOverrideOption { Off, On, UsePipelineSettings };

// Where one camera departs from the settings of the pipeline.
class PyrelleAdditionalCameraData : public Component {
 public:
  using Option = Setting<CameraOverrideOption>;
  Option m_RequiresOpaqueTextureOption{this, "m_RequiresOpaqueTextureOption",
                                       CameraOverrideOption::UsePipelineSettings};
  Option m_RequiresOpaqueTransparentTextureOption{this, "m_RequiresOpaqueTransparentTextureOption",
                                                  CameraOverrideOption::UsePipelineSettings};
};
