/*
 * Runs a tween from 0 to the wanted shift and copies its value into the follow camera on each
 * frame. Closing plays the same tween backwards and lets go of the camera at its end. OnEnable
 * must come before opening or closing, since it makes the tween.
 */
#include "scene/cameras/SplitScreenManager.h"

#include "framework/events/Lifelong.h"
#include "render/cameras/CameraTools.h"
#include "startup/Events.h"
#include "ui/screen/UIAutoSizeManager.h"
#include "ui/tweens/UGUITweens.h"

void SplitScreenManager::OnEnable() {
  HearAlways(*this, CommonEvent::On_ReconnectNet, &SplitScreenManager::ResetValue);
  if (tween) return;
  tween = node.Add<UGUITweenValue>();
  tween->SetEnabled(false);
}

void SplitScreenManager::OpenTween(float value) {
  // A close may still be running; its reset would otherwise drop the camera that this opening
  // takes.
  tween->RemoveOnFinished({this, &SplitScreenManager::ResetCameraController});
  tween->from = 0.f;
  tween->to = targetValue = value;
  tween->duration = durationTime;
  tween->Sample(0, true);
  tween->SetTweenFactor(0);
  tween->PlayForward();
  InitCameraController();
}

float SplitScreenManager::ShiftBeside(float pageWidth) {
  const auto* follow = CameraTools::Instance().GetSceneCameraController();
  if (!follow || !follow->character || !follow->lookCamera) return 0;
  const float distance = Distance(follow->character->Position(), follow->lookCamera->node.Position());
  // The height seen at that distance: 10 away with a field of view of 90 degrees, it is 2 * 10 *
  // tan(45°) = 20.
  const float height = 2 * distance * std::tan(ToRadians(follow->lookCamera->Fov() / 2));
  const auto* screen = UIAutoSizeManager::Instance();
  const float width = screen ? screen->GetRealRefrenceResolution().x : 0;
  return height * Ratio(pageWidth, 2 * width);
}

void SplitScreenManager::Close(float seconds) {
  targetValue = 0;
  tween->SetOnFinished({this, &SplitScreenManager::ResetCameraController});
  tween->duration = seconds;
  tween->PlayReverse();
}

void SplitScreenManager::InitCameraController() { camCon = CameraTools::Instance().GetSceneCameraController(); }

void SplitScreenManager::ResetCameraController() {
  // Emptying `camCon` also stops OnFrame from writing the offset again.
  if (camCon) std::exchange(camCon, nullptr)->widthOffset = 0;
}

void SplitScreenManager::OnFrame() {
  if (camCon) camCon->widthOffset = -tween->Value();
}
