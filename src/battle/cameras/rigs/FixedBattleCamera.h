#pragma once
#include "battle/cameras/BattleCameraBase.h"

// Never moves. On a board it takes over the board's own camera.
class FixedBattleCamera : public BattleCameraBase {
 public:
  void ChangeOutCamera(Camera* camera);
  void SwitchBattleCameraState(BattleCameraState state) override { curState = state; }

 private:
  AllStates States() const override { return {still, still, still}; }

  Needs<IBattleCameraState> still{this};
};
