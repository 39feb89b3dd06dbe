/*
 * Registers the pipeline's asset and components by name, keeps the shared asset and default camera
 * data, and upgrades old camera settings when they are created.
 */
#include "render/pipeline/PyrelleRenderPipeline.h"

#include "base/The.h"
#include "engine/cameras/Camera.h"
#include "render/pipeline/PyrelleAdditionalCameraData.h"
#include "render/pipeline/PyrelleAdditionalLightData.h"

namespace {
// Both flare components are empty: they exist so that their names lead to a class.
struct SRPFlare : Component {};
struct SrpFlareData : Component {};

DataAsset<PyrelleRenderPipelineAsset> pipelineAssetEntry{"PyrelleRenderPipelineAsset"};
Class<PyrelleAdditionalCameraData> cameraDataEntry{"PyrelleAdditionalCameraData"};
Class<PyrelleAdditionalLightData> lightDataEntry{"PyrelleAdditionalLightData"};
Class<SRPFlare> flareEntry{"SRPFlare"};
Class<SrpFlareData> flareDataEntry{"SrpFlareData"};
}

std::shared_ptr<PyrelleRenderPipelineAsset>& PyrelleRenderPipeline::asset() {
  // Returned by reference so that callers can assign the asset; a pointer copied earlier keeps the
  // former one.
  return The<std::shared_ptr<PyrelleRenderPipelineAsset>>();
}

PyrelleAdditionalCameraData& PyrelleAdditionalCameraData::defaultAdditionalCameraData() {
  static Handle<PyrelleAdditionalCameraData> shared;
  if (!shared) shared = &MakeNode("DefaultAdditionalCameraData").Add<PyrelleAdditionalCameraData>();
  return *shared;
}

void PyrelleAdditionalCameraData::OnCreate() {
  // Version 2 returns here, since converting would overwrite its options with the old flags.
  if (m_Version > 1) return;
  m_RequiresDepthTextureOption = m_RequiresDepthTexture ? CameraOverrideOption::On : CameraOverrideOption::Off;
  m_RequiresOpaqueTextureOption = m_RequiresColorTexture ? CameraOverrideOption::On : CameraOverrideOption::Off;
}
