#pragma once
#include "render/triggers/CameraTrigger.h"

// Lets the camera see farther, or less far, while the player is inside.
class TriggerCameraSetting : public CameraTrigger {
 public:
  Setting<float> FarClip{this, "FarClip", 1000.f};

  void RevertParam();
  void OnDisable() override { RevertParam(); }

 private:
  void OnPlayerEnter(ActorRoot&) override;
  void OnPlayerExit() override { RevertParam(); }

  float m_CacheClipPlane = 0;
};
