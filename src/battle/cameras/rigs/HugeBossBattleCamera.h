/*
 * Combines the common entrance flight with rounds of its own kind. The result state adds nothing
 * to its base, so it does not move the camera at the end of the battle.
 */
#pragma once
#include "battle/cameras/BattleCameraBase.h"
#include "battle/cameras/rigs/BattleCameraEntrance.h"
#include "battle/cameras/rigs/HugeBossBattleCameraRunning.h"

class HugeBossBattleCameraResult : public IBattleCameraState {};

// For an enemy that fills the picture.
class HugeBossBattleCamera : public BattleCameraBase {
 public:
  Needs<BattleCameraEntrance> entranceLogic{this};
  Needs<HugeBossBattleCameraRunning> runningLogic{this};
  Needs<HugeBossBattleCameraResult> resultLogic{this};

 private:
  AllStates States() const override { return {entranceLogic, runningLogic, resultLogic}; }
};
