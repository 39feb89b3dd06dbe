#pragma once
#include "render/triggers/CameraTrigger.h"

// Changes the camera bit by bit as the player walks towards the trigger's centre, and back on the way out.
class TriggerParam : public CameraTrigger {
 public:
  enum class TriggerType { Distance };

  Setting<TriggerType> triggerType{this, "triggerType"};
  Setting<TriggerTimesType> timesType{this, "timesType"};
  Setting<float> LookheightDelta{this, "LookheightDelta"}, yawDelta{this, "yawDelta"};
  Setting<float> heightDelta{this, "heightDelta"}, distanceDelta{this, "distanceDelta"};
  Setting<float> timeDuration{this, "timeDuration", 1.f};

  // Scenes may state these; nothing reads them.
  Setting<float> tiemDelay{this, "tiemDelay"};
  Setting<bool> isShake{this, "isShake"}, isRecaculateMatrix{this, "isRecaculateMatrix"};

  void SendCameraParam();
  void RevertParam();

 private:
  void OnPlayerEnter(ActorRoot&) override;
  void OnPlayerExit() override;
};
