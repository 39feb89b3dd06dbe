#pragma once
#include "framework/core/Singleton_Enjin.h"

class CameraController;
class UGUITweenValue;

// Slides the follow camera sideways while a page covers a side of the screen, so that the player stays in view.
class SplitScreenManager : public Singleton_Enjin<SplitScreenManager> {
 public:
  float durationTime = 0.3f, closeDurationTime = 0.15f;

  void OpenTween(float value);  // in units of the scene
  // How far that is for the player to stand in the middle of what a page of that width leaves free at its right.
  static float ShiftBeside(float pageWidth);
  void CloseTween() { Close(closeDurationTime); }
  void CloseImmediately() { Close(0); }
  void ResetValue() { targetValue = 0; }
  void InitCameraController();
  void ResetCameraController();

  void OnEnable() override;
  void OnFrame() override;

 private:
  void Close(float seconds);

  Handle<UGUITweenValue> tween;
  Handle<CameraController> camCon;
  float targetValue = 0;
};
