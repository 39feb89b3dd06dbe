#pragma once
#include "battle/cameras/IBattleCameraState.h"
#include "engine/animation/Animator.h"

// The flight over the field. The battle decides when it is over.
class BattleCameraEntrance : public IBattleCameraState {
 public:
  Ui<Animator> enterCameraAxis{this, "enterCameraAxis"};
  float duration = 1;

  void Play() override;
};
