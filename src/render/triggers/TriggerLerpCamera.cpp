/*
 * Blends the follow camera's offset and zoom to this trigger's values on entry and back to the
 * base on exit. Entry only notes a request; OnFrame sends it once the scene runs and sets
 * m_sended, so that an exit, disabling or the loss of the character reverts it once. A blend is an
 * ArtTweenValue on the controller's node whose callback writes offset and scale, and StopBlends
 * removes the previous one before the next starts.
 */
#include "render/triggers/TriggerLerpCamera.h"

#include "engine/templates/Class.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraController.h"
#include "render/tweeners/ArtTweens.h"
#include "scene/objects/ActorRoot.h"
#include "scene/SceneManager.h"
#include "story/Events.h"

static Class<TriggerLerpCamera> triggerLerpCameraEntry{"TriggerLerpCamera"};

namespace {
bool IsSceneRunning() {
  const auto& scene = SceneManager::Instance().currentScene;
  return scene && scene->sceneState == SceneState::SceneState_LogicRun;
}

// Round the character instead of through it: direction and length blend each for themselves.
Vec3 SwingOffset(const Vec3& from, const Vec3& to, float part) {
  // Halfway from an offset of length 4 to one of length 2 at a right angle, the result points 45
  // degrees between them with length 3; a straight blend would cut the corner at about 2.2.
  const Vec3 direction = Slerp(Quat{}, FromTo(from, to), part) * Normalize(from);
  return part >= 1 ? to : direction * Lerp(Length(from), Length(to), part);
}

void StopBlends(CameraController& controller) {
  for (auto* blend : controller.node.GetAll<ArtTweenValue>()) {
    blend->SetUpdateEventNull();
    DestroyNow(blend);
  }
}

// It runs on the controller's node, and so outlives the trigger.
ArtTweenValue& StartBlend(CameraController& controller, const Vec3& offset, float scale, float seconds,
                          std::function<void(float scale, bool isDone)> zoom) {
  controller.isPassiveScaleMode = true;
  auto& blend = controller.node.Add<ArtTweenValue>();
  blend.duration = seconds;
  // Taken from where the camera is now, so a player who turns back in mid-blend causes no jump.
  const Vec3 offsetBefore = controller.ParrentOffset;
  const float scaleBefore = controller.vectorScale;
  blend.onUpdate.Add([=, &controller, &blend](float part) {
    controller.ParrentOffset = SwingOffset(offsetBefore, offset, part);
    zoom(std::lerp(scaleBefore, scale, part), part >= 1);
    if (part >= 1) Destroy(&blend);
  });
  return blend;
}

void GiveZoomBack(CameraController& controller) {
  controller.isPassiveScaleMode = CameraController::isReCaculateWhenTouched = false;
  controller.CanScale = true;
}

Routine KeepPlaying(Handle<ArtTweenValue> blend) {
  co_await Frames(2);
  // An exit within the two frames destroys the blend, which empties the handle.
  if (blend) blend->PlayForward();
}
}

void TriggerLerpCamera::OnCreate() {
  On(CommonEvent::On_ResetSceneCameraTriggerState, &TriggerLerpCamera::HandleOnResetSceneCameraTriggerState);
}

void TriggerLerpCamera::OnPlayerEnter(ActorRoot& player) {
  if (m_sended) return;
  tiggeredComp = player;
  isNeedSend = true;
}

void TriggerLerpCamera::OnFrame() {
  if (isNeedSend && IsSceneRunning()) {
    SendCameraParam();
    m_sended = true;
    isNeedSend = false;
  } else if (m_sended && !tiggeredComp) {
    // The character is gone without having left, so no exit call is there to undo the change.
    RevertParam(true);
    m_sended = false;
  }
}

void TriggerLerpCamera::OnPlayerExit() { Leave(false); }
void TriggerLerpCamera::OnDisable() { Leave(true); }

void TriggerLerpCamera::Leave(bool atOnce) {
  // Drops an entry that still waits for the scene to run; otherwise the camera would swing after
  // the player has left.
  isNeedSend = false;
  if (std::exchange(m_sended, false)) RevertParam(atOnce);
  EndIfOnce(timesType);
}

void TriggerLerpCamera::OnDestroy() {
  if (auto* controller = CameraController::Instance()) ResetFov(*controller);
}

void TriggerLerpCamera::ResetFov(CameraController& controller) const {
  if (!DontModifyFOV) controller.BusyFov = CameraController::DefualtFov;
}

void TriggerLerpCamera::SendCameraParam() {
  auto* controller = CameraController::Instance();
  if (!controller) return;
  StopBlends(*controller);
  CameraController::isReCaculateWhenTouched = isRecaculateMatrix;
  controller->CanScale = false;
  // Counts from the base offset, not the current one, so repeated entries do not add up. The turn
  // is about the vertical axis: a base height of 2 and a HeightDelta of 1 give 3 whatever YawDelta
  // is.
  const Vec3 turned = Quat::AngleAxis(YawDelta, Vec3::up) * controller->cachedBaseParrentOffset;
  auto& blend = StartBlend(*controller, turned + Vec3::up * HeightDelta, VectorScale, DurationTime,
                           [controller](float scale, bool) { controller->vectorScale = scale; });
  if (!DontModifyFOV) {
    m_cachedFov = controller->BusyFov;
    controller->BusyFov = Fov;
  }
  if (Camera* camera = LookCamera(); camera && !DontModifyFarClipPlane) {
    m_cachedFarClip = camera->Far();
    camera->SetFar(FarClip);
  }
  Run(KeepPlaying(blend));
}

void TriggerLerpCamera::RevertParam(bool atOnce) {
  auto* controller = CameraController::Instance();
  if (!controller) return;
  StopBlends(*controller);
  if (!DontModifyFOV) controller->BusyFov = m_cachedFov;
  if (Camera* camera = LookCamera(); camera && !DontModifyFarClipPlane) camera->SetFar(m_cachedFarClip);
  if (atOnce) {
    controller->ParrentOffset = controller->cachedBaseParrentOffset;
    GiveZoomBack(*controller);
    // Replaces the remembered field of view, written above, by the default.
    ResetFov(*controller);
    return controller->SetScale(1, false);
  }
  StartBlend(*controller, controller->cachedBaseParrentOffset, 1, DurationTime, [controller](float scale, bool isDone) {
    controller->SetScale(scale, true);
    // Zooming stays locked until the last step, or it would fight the blend.
    if (isDone) GiveZoomBack(*controller);
  });
}
