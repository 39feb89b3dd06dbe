/*
 * Places the camera each late frame at an offset from the pin, or from the ship if there is none,
 * and turns it to the ship. On enabling it asks for a depth texture, except at low quality.
 */
#include "render/ocean/MysteriousSeaCamera.h"

#include "data/settings/GameSettingData.h"
#include "engine/cameras/Camera.h"
#include "render/ocean/SeaManager.h"

static Class<MysteriousSeaCamera> mysteriousSeaCameraEntry{"MysteriousSeaCamera"};

void MysteriousSeaCamera::OnEnable() {
  if (PerformanceSettings().generalQuality == GeneralQualitySetting::QualityLow) {
    return Log::Info("<color=green>低画质不支持深度buffer</color>");
  }
  if (auto* camera = node.Get<Camera>()) camera->SetDepthTexture(Camera::DepthTexture::Depth);
}

void MysteriousSeaCamera::OnLateFrame() {
  const SeaManager* sea = SeaManager::Instance();
  if (!sea || !sea->bundlePlayer) return;
  const Node& anchor = *sea->cameraPin ? **sea->cameraPin : *sea->bundlePlayer;
  node.SetPosition(anchor.Position() + *Offset);
  // The turn depends on the position, so it comes after the move.
  node.LookAt(sea->bundlePlayer->Position());
}
