#pragma once
#include "battle/cameras/BattleCameraBase.h"
#include "battle/cameras/rigs/WarChessBattleCameraRunning.h"

class WarChessBattleCameraEntrance : public IBattleCameraState {};
class WarChessBattleCameraResult : public IBattleCameraState {};

// Films a duel of war chess from where its opening shot has left the camera.
class WarChessBattleCamera : public BattleCameraBase {
 public:
  Needs<WarChessBattleCameraEntrance> entranceLogic{this};
  Needs<WarChessBattleCameraRunning> runningLogic{this};
  Needs<WarChessBattleCameraResult> resultLogic{this};

 private:
  AllStates States() const override { return {entranceLogic, runningLogic, resultLogic}; }
  void MountOnArm() const override {}
};
