/*
 * Pins the follow camera to a point on entry and gives it back on exit, disabling or destruction.
 * m_sended says that an entry has been answered and guards against a second send or revert;
 * isCached says that the camera's earlier values are stored. A scene reset clears only the first,
 * so the stored values survive the new entry.
 */
#include "render/triggers/TriggerFixedCamera.h"

#include "engine/templates/Class.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraAnimHandler.h"
#include "render/cameras/CameraController.h"
#include "story/Events.h"

static Class<TriggerFixedCamera> triggerFixedCameraEntry{"TriggerFixedCamera"};

void TriggerFixedCamera::OnCreate() {
  On(CommonEvent::On_ResetSceneCameraTriggerState, &TriggerFixedCamera::HandleOnResetSceneCameraTriggerState);
}

void TriggerFixedCamera::OnPlayerEnter(ActorRoot&) {
  if (!std::exchange(m_sended, true)) SendCameraParam();
  if (auto* handler = CameraAnimHandler::instance()) handler->allowSwitch = allowSwitchToIdel;
}

void TriggerFixedCamera::OnPlayerExit() {
  if (std::exchange(m_sended, false)) RevertParam(false);
  if (auto* handler = CameraAnimHandler::instance()) handler->allowSwitch = true;
  EndIfOnce(timesType);
}

void TriggerFixedCamera::OnDisable() {
  if (std::exchange(m_sended, false)) RevertParam(false);
}

void TriggerFixedCamera::OnDestroy() {
  if (isCached) RevertParam(true);
  if (auto* controller = CameraController::Instance()) controller->BusyFov = CameraController::DefualtFov;
}

void TriggerFixedCamera::HandleOnResetSceneCameraTriggerState() {
  // Must precede Restart: hiding the node runs OnDisable, which would otherwise revert and clear
  // isCached.
  m_sended = false;
  Restart();
}

void TriggerFixedCamera::SendCameraParam() {
  auto* handler = CameraAnimHandler::instance();
  auto* controller = CameraController::Instance();
  if (!handler || !controller) return;
  handler->FixedCamera(*fixedPointTrans, isLookAtPlayer);
  Camera* camera = DontModifyFarClipPlane ? nullptr : LookCamera();
  // A send after a restart skips this, or HeightOffset would add up: with 2, two sends would raise
  // the look point by 4 and the revert lower it by 2.
  if (!std::exchange(isCached, true)) {
    m_cahchedFov = controller->BusyFov;
    if (camera) m_cachedFarClip = camera->Far();
    controller->UpLookHeight(HeightOffset);
  }
  if (camera) camera->SetFar(FarClip);
  controller->BusyFov = Fov;
}

void TriggerFixedCamera::RevertParam(bool callFromDestroy) {
  isCached = false;
  auto* controller = CameraController::Instance();
  if (!controller || !controller->isFixed) return;
  controller->isFixed = false;
  controller->isLookAt = true;
  if (Camera* camera = LookCamera(); camera && !DontModifyFarClipPlane) camera->SetFar(m_cachedFarClip);
  controller->UpLookHeight(-HeightOffset);
  controller->BusyFov = callFromDestroy ? CameraController::DefualtFov : m_cahchedFov;
}
