/*
 * Keeps a second camera in step with a scene camera and lets it draw into a texture made on first
 * need. Effects enter and leave a set by serial number, and each late frame turns the camera on or
 * off by whether that set is empty.
 */
#include "features/union_fight/cameras/UFWarCloudCamController.h"

#include "engine/device/Screen.h"
#include "engine/templates/Class.h"

static Class<UFWarCloudCamController> warCloudCameraEntry{"UFWarCloudCamController"};

void UFWarCloudCamController::OnCreate() {
  instance = this;
  camera->SetEnabled(false);
}

void UFWarCloudCamController::NotifyWarCloudEffectEnable(const Component& effect) {
  activeEffects.insert(effect.Serial());
  EnsureRenderTextureInited();
}

// The texture stays; the camera itself goes off at the next late frame, which finds the set empty.
void UFWarCloudCamController::ResetAll() {
  activeEffects.clear();
  syncCamera = nullptr;
}

void UFWarCloudCamController::EnsureRenderTextureInited() {
  if (texture) return;
  const Screen& screen = TheScreen();
  // The size is fixed when it is made: at an rtScale of 0.5 a screen of 1920 by 1080 gives 960 by
  // 540.
  texture = std::make_shared<RenderTexture>(static_cast<int>(rtScale * screen.width),
                                            static_cast<int>(rtScale * screen.height));
  texture->depthBits = 0;
}

void UFWarCloudCamController::OnLateFrame() {
  const bool isNeeded = IsActiveWarCloudEffectPresent();
  if (camera->Enabled() != isNeeded) camera->SetEnabled(isNeeded);
  if (!isNeeded) return;
  EnsureRenderTextureInited();
  if (camera->Target() != texture) camera->SetTarget(texture);
  if (!syncCamera) return;
  camera->SetFov(syncCamera->Fov());
  camera->SetNear(syncCamera->Near());
  camera->SetFar(syncCamera->Far());
  camera->node.SetPosition(syncCamera->node.Position());
  camera->node.SetRotation(syncCamera->node.Rotation());
}

void UFWarCloudCamController::OnDestroy() {
  if (texture) texture->Release();
}
