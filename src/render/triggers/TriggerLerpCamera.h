#pragma once
#include "render/triggers/CameraTrigger.h"

class CameraController;

// Swings the follow camera to another side, height and zoom while the player is inside.
class TriggerLerpCamera : public CameraTrigger {
 public:
  Setting<TriggerTimesType> timesType{this, "timesType"};
  Setting<float> YawDelta{this, "YawDelta"}, HeightDelta{this, "HeightDelta"};  // from the camera's base offset
  Setting<float> VectorScale{this, "VectorScale", 1.f};
  Setting<float> DurationTime{this, "DurationTime", 1.f};
  Setting<float> Fov{this, "Fov", 45.f}, FarClip{this, "FarClip", 610.f};
  Setting<bool> DontModifyFOV{this, "DontModifyFOV"}, DontModifyFarClipPlane{this, "DontModifyFarClipPlane"};
  Setting<bool> isRecaculateMatrix{this, "isRecaculateMatrix"};  // the joystick turns with the camera

  void ResetDuration(float time) { DurationTime = time; }
  void SendCameraParam();
  void RevertParam(bool atOnce);
  void HandleOnResetSceneCameraTriggerState() { Restart(); }

  void OnCreate() override;
  void OnFrame() override;
  void OnDisable() override;
  void OnDestroy() override;

 private:
  void OnPlayerEnter(ActorRoot& player) override;
  void OnPlayerExit() override;
  void Leave(bool atOnce);
  void ResetFov(CameraController& controller) const;

  Handle<ActorRoot> tiggeredComp;
  bool isNeedSend = false;  // the player has entered, and the scene does not run yet
  float m_cachedFov = 0, m_cachedFarClip = 610;
};
