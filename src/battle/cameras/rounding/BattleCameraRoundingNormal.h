#pragma once
#include "battle/cameras/CamTarget.h"

class BattleCameraRunning;

// Between skills: frames what the battle has named, or else the whole field.
class BattleCameraRoundingNormal {
 public:
  explicit BattleCameraRoundingNormal(BattleCameraRunning& owner) : owner(owner) {}
  void Tick();
  float realDistance() const;

  std::vector<CamTarget> involveTargets;
  float distance = 0;

 private:
  BattleCameraRunning& owner;
};
