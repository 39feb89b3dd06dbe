/*
 * Holds the rendering choices of one camera as settings, with a shared default object for use
 * where a camera has none of its own. The options with three states can leave a choice to the
 * pipeline, while the plain settings always carry a value. OnCreate turns the two flags of old
 * data into such options, so the options should be read only after it has run.
 */
#pragma once
#include "engine/templates/Ui.h"

class Camera;

// Off and On overrule the pipeline; the third value leaves the choice to it.
enum class CameraOverrideOption { Off, On, UsePipelineSettings };
enum class CameraRenderType { Base, Overlay };
enum class AntialiasingMode {
  None,
  FastApproximateAntialiasing,
  SubpixelMorphologicalAntiAliasing,
  TemporalAntiAliasing
};
enum class AntialiasingQuality { Low, Medium, High };
enum class LightBuildMethod { PER_OJBECT, FPTL, CLUSTER };

// Where one camera departs from the settings of the pipeline.
class PyrelleAdditionalCameraData : public Component {
 public:
  // Returns one object for all callers, so a change made through it is seen by each of them.
  static PyrelleAdditionalCameraData& defaultAdditionalCameraData();
  void SetRenderer(int index) { m_RendererIndex = index; }
  // Does its work only for data with a version of 1 or less.
  void OnCreate() override;

  using Option = Setting<CameraOverrideOption>;
  // Is the default of the seven options below, so a camera that sets none of them follows the
  // pipeline in all.
  static constexpr auto inherit = CameraOverrideOption::UsePipelineSettings;
  Option m_RequiresDepthTextureOption{this, "m_RequiresDepthTextureOption", inherit};
  Option m_RequiresOpaqueTextureOption{this, "m_RequiresOpaqueTextureOption", inherit};
  Option m_RequiresOpaqueTransparentTextureOption{this, "m_RequiresOpaqueTransparentTextureOption", inherit};
  Option m_RequiresPlanarReflectionTextureOption{this, "m_RequiresPlanarReflectionTextureOption", inherit};
  Option m_RequiresTerrainBlend{this, "m_RequiresTerrainBlend", inherit};
  Option m_RequiresExtraGeometryTexture{this, "m_RequiresExtraGeometryTexture", inherit};
  Option m_LowTransparentRender{this, "m_LowTransparentRender", inherit};

  Setting<bool> m_RenderShadows{this, "m_RenderShadows", true};
  Setting<CameraRenderType> m_CameraType{this, "m_CameraType"};
  Setting<int> m_RendererIndex{this, "m_RendererIndex", -1};
  // As a bit mask, 1 has only bit 0 set and so names layer 0 alone.
  Setting<int> m_VolumeLayerMask{this, "m_VolumeLayerMask", 1};
  Setting<bool> m_RenderPostProcessing{this, "m_RenderPostProcessing", true};
  Setting<AntialiasingMode> m_Antialiasing{this, "m_Antialiasing"};
  Setting<bool> m_IsOpaqueAntialiasing{this, "m_IsOpaqueAntialiasing"};
  Setting<AntialiasingQuality> m_AntialiasingQuality{this, "m_AntialiasingQuality", AntialiasingQuality::High};
  Setting<float> m_TAASpread{this, "m_TAASpread", 1.f};
  Setting<float> m_TAAFeedback{this, "m_TAAFeedback", 0.2f};
  Setting<bool> m_SharpenIsActive{this, "m_SharpenIsActive"};
  Setting<float> m_SharpenStrength{this, "m_SharpenStrength", 0.5f};
  Setting<float> m_SharpenThreshold{this, "m_SharpenThreshold", 0.1f};
  Setting<bool> m_StopNaN{this, "m_StopNaN"};
  Setting<bool> m_Dithering{this, "m_Dithering"};
  Setting<bool> m_ClearDepth{this, "m_ClearDepth", true};
  Setting<bool> m_ForceNativeResolution{this, "m_ForceNativeResolution"};
  Setting<LightBuildMethod> m_LightBuildMethod{this, "m_LightBuildMethod"};
  Setting<bool> m_EnableBigTile{this, "m_EnableBigTile", true};
  Setting<bool> m_UICamera{this, "m_UICamera"};
  Setting<bool> m_EnableUILUT{this, "m_EnableUILUT"};
  // The default of 2 makes OnCreate leave the options as they are.
  Setting<float> m_Version{this, "m_Version", 2.f};
  UiList<Camera> m_Cameras{this, "m_Cameras", 0};  // the overlays stacked on it
  Maybe<Node> m_VolumeTrigger{this, "m_VolumeTrigger"};

 private:
  // What version 1 had in place of the first two options.
  Setting<bool> m_RequiresDepthTexture{this, "m_RequiresDepthTexture"};
  // A flag has no third state, so in upgraded data false becomes Off and not the pipeline's
  // choice.
  Setting<bool> m_RequiresColorTexture{this, "m_RequiresColorTexture"};
};
