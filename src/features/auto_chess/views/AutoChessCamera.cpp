/*
 * Moves the board's camera between the three places, either at once or in a glide. The zoom
 * methods only record a start, an end and a duration through Glide; OnFrame then does the moving.
 * cameraState names the goal as soon as a glide begins, not when it arrives.
 */
#include "features/auto_chess/views/AutoChessCamera.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "features/auto_chess/AutoChessManager.h"
#include "render/cameras/WideView.h"
#include "scene/world_ui/SceneUIManager.h"

static Class<AutoChessCamera> autoChessCameraEntry{"AutoChessCamera"};

void AutoChessCamera::OnCreate() {
  ins = this;
  // The settings are overwritten with the widened angles, so every later view can use them
  // directly. Converting them a second time would widen them again.
  for (auto* fov : {&startFov, &FightFov, &SeeFightFov}) *fov = getFov(*fov);
  acCamera->SetFov(startFov);
  FollowMatch();
}

// The board of another player, which is watched from now on, may lie in another scene.
void AutoChessCamera::FollowMatch() {
  const auto& mode = AutoChessManager::Ins();
  SceneUIManager::Instance().SetCamera(SceneUICameraType::ThreeD, acCamera);
  // Outside the fight show the camera stays where its scene has put it.
  if (mode.GetCurrentStateType() != AutoChessModeState::ShowFightState) return;
  SwitchCamera(mode.EnterFightFlag ? CameraState::LowerFightState : CameraState::HighterFightState);
}

float AutoChessCamera::getFov(float fov) { return WideView::Of(fov); }

// All four glides start from a fixed place, not from where the camera is at the moment. Called
// while it is elsewhere, they make the picture jump to that start first.
void AutoChessCamera::ZoomInCamera() {
  Glide({defaultTrans, startFov}, {targetTrans, FightFov}, zoomInTime, CameraState::HighterFightState);
}
void AutoChessCamera::ZoomOutCamera() {
  Glide({targetTrans, FightFov}, {defaultTrans, startFov}, zoomOutTime, CameraState::AdjustState);
}
void AutoChessCamera::ZoomInFightCamera() {
  Glide({targetTrans, FightFov}, {fightTrans, SeeFightFov}, zoomOutTime, CameraState::LowerFightState);
}
void AutoChessCamera::ZoomOutFightCamera() {
  Glide({fightTrans, SeeFightFov}, {targetTrans, FightFov}, zoomOutTime, CameraState::HighterFightState);
}

void AutoChessCamera::SwitchCamera(CameraState state) {
  cameraState = state;
  // A running glide has to end here, or OnFrame would move the camera away again in the next
  // frame.
  transing = false;
  if (state == CameraState::LowerFightState) Show({fightTrans, SeeFightFov});
  if (state == CameraState::HighterFightState) Show({targetTrans, FightFov});
}

// A place that the scene has not set gives a default position and rotation instead of a crash.
AutoChessCamera::View::View(const Node* place, float fov)
    : position(place ? place->Position() : Vec3()), rotation(place ? place->Rotation() : Quat()), fov(fov) {}

void AutoChessCamera::Glide(const View& from, const View& to, float seconds, CameraState after) {
  start = from;
  end = to;
  elapsed = 0;
  zoomTime = seconds;
  transing = true;
  cameraState = after;
}

void AutoChessCamera::Show(const View& view) {
  acCamera->node.SetPosition(view.position);
  acCamera->node.SetRotation(view.rotation);
  acCamera->SetFov(view.fov);
}

void AutoChessCamera::OnFrame() {
  if (!transing) return;
  elapsed += TheClock().delta;
  // With a zoomTime of 0.8 and 0.4 seconds elapsed, value is 0.5, and an angle going from 45 to 25
  // stands at 35. The last frame shows the end exactly, without overshoot. A duration of zero goes
  // there at once and never reaches the division.
  transing = elapsed < zoomTime;
  if (!transing) return Show(end);
  const float value = elapsed / zoomTime;
  View view;
  view.position = Lerp(start.position, end.position, value);
  view.rotation = Slerp(start.rotation, end.rotation, value);
  view.fov = std::lerp(start.fov, end.fov, value);
  Show(view);
}
