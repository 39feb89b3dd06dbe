#pragma once
#include "engine/animation/StateBehaviour.h"

// For a walking state: each foot leaves one mark a round.
class ArtFootPrintStateBehaviourcs : public StateBehaviour {
 public:
  static float GetFloatMod(float value, float duration) { return std::fmod(value, duration); }
  void OnStateStep(Animator&, const AnimatorState& running) override;

 private:
  float lastNormalizeTime = -1;
  bool isLeft = false, isRight = false;  // it has landed in this round
};
