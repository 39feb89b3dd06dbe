#pragma once
#include "render/triggers/CameraTrigger.h"

// Holds the follow camera at one point while the player is inside.
class TriggerFixedCamera : public CameraTrigger {
 public:
  Setting<TriggerTimesType> timesType{this, "timesType"};
  Ui<Node> fixedPointTrans{this, "fixedPointTrans"};
  Setting<bool> isLookAtPlayer{this, "isLookAtPlayer"}, allowSwitchToIdel{this, "allowSwitchToIdel"};
  Setting<float> HeightOffset{this, "HeightOffset"};  // of the point that it looks at
  Setting<float> Fov{this, "Fov", 70.f}, FarClip{this, "FarClip", 610.f};
  Setting<bool> DontModifyFarClipPlane{this, "DontModifyFarClipPlane"};

  void SendCameraParam();
  void RevertParam(bool callFromDestroy);
  void HandleOnResetSceneCameraTriggerState();

  void OnCreate() override;
  void OnDisable() override;
  void OnDestroy() override;

 private:
  void OnPlayerEnter(ActorRoot&) override;
  void OnPlayerExit() override;

  float m_cahchedFov = 70, m_cachedFarClip = 610;
  bool isCached = false;  // after a restart the camera has this trigger's own values, which are not to come back
};
