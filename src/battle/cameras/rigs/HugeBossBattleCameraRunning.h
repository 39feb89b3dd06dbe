#pragma once
#include "battle/cameras/rounding/BattleCameraOnArm.h"

// Keeps its composition, and only slides sideways to the player's acting hero.
class HugeBossBattleCameraRunning : public BattleCameraOnArm {
 public:
  Setting<float> initPos{this, "initPos"};  // the x from which the slide is measured
  Setting<float> skillBackwardDelay{this, "skillBackwardDelay"};

  void Reset() override;
  void PushEvent(const BattleCameraEventEnum& event) override;
  void OnFrame() override;

 protected:
  virtual Vec3 SlideTo(Vec3 standPosition) const { return Vec3::right * (standPosition.x - initPos); }

 private:
  std::optional<Vec3> curTargetPos;
  std::optional<float> delayPassTime;  // since the hero's action ended
};
