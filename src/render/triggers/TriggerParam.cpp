/*
 * Hands itself to the camera animation handler on entry and has the handler revert the camera on
 * exit, once per entry thanks to m_sended.
 */
#include "render/triggers/TriggerParam.h"

#include "engine/templates/Class.h"
#include "render/cameras/CameraAnimHandler.h"
#include "render/cameras/CameraController.h"

static Class<TriggerParam> triggerParamEntry{"TriggerParam"};

void TriggerParam::OnPlayerEnter(ActorRoot&) {
  if (!std::exchange(m_sended, true)) SendCameraParam();
}

void TriggerParam::OnPlayerExit() {
  if (std::exchange(m_sended, false)) RevertParam();
  EndIfOnce(timesType);
}

void TriggerParam::SendCameraParam() {
  auto* handler = CameraAnimHandler::instance();
  if (handler && triggerType == TriggerType::Distance) handler->MotionCameraPosition(*this);
}

void TriggerParam::RevertParam() {
  auto* handler = CameraAnimHandler::instance();
  if (!handler) return;
  // A static flag, so clearing it here also ends what a TriggerLerpCamera has set.
  CameraController::isReCaculateWhenTouched = false;
  handler->RevertCamera();
}
