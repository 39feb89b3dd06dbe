#include "scene/cameras/SplitScreenManager.h"

#include "framework/events/EventManager.h"
#include "render/cameras/CameraTools.h"
#include "ui/tweens/UGUITweens.h"

void SplitScreenManager::OnEnable() {
  On(CommonEvent::On_ReconnectNet, &SplitScreenManager::ResetValue);
  if (tween) return;
  tween = node.Add<UGUITweenValue>();
  tween->SetEnabled(false);
}

void SplitScreenManager::OpenTween(float value) {
  tween->RemoveOnFinished({this, &SplitScreenManager::ResetCameraController});
  tween->from = 0.f;
  tween->to = targetValue = value;
  tween->duration = durationTime;
  tween->Sample(0, true);
  tween->SetTweenFactor(0);
  tween->PlayForward();
  InitCameraController();
}

void SplitScreenManager::Close(float seconds) {
  targetValue = 0;
  tween->SetOnFinished({this, &SplitScreenManager::ResetCameraController});
  tween->duration = seconds;
  tween->PlayReverse();
}

void SplitScreenManager::InitCameraController() { camCon = CameraTools::Instance().GetSceneCameraController(); }

void SplitScreenManager::ResetCameraController() {
  if (camCon) std::exchange(camCon, nullptr)->widthOffset = 0;
}

void SplitScreenManager::OnFrame() {
  if (camCon) camCon->widthOffset = -tween->Value();
}
