/*
 * Swaps the camera's far plane on entry and puts the remembered one back on exit or disabling.
 */
#include "render/triggers/TriggerCameraSetting.h"

#include "engine/cameras/Camera.h"
#include "engine/templates/Class.h"

static Class<TriggerCameraSetting> triggerCameraSettingEntry{"TriggerCameraSetting"};

void TriggerCameraSetting::OnPlayerEnter(ActorRoot&) {
  Camera* camera = LookCamera();
  // Without a camera the flag stays false, so no revert writes a value that was not read.
  if (!camera || std::exchange(m_sended, true)) return;
  m_CacheClipPlane = camera->Far();
  camera->SetFar(FarClip);
}

void TriggerCameraSetting::RevertParam() {
  if (std::exchange(m_sended, false) && LookCamera()) LookCamera()->SetFar(m_CacheClipPlane);
}
