#pragma once
#include "engine/animation/Animator.h"

// Pulses a parameter of the animator beside it: off for `beginTime` seconds, on for the length of the state.
class DelayPlayAnimation : public Component {
 public:
  Setting<std::string> beginAnim{this, "beginAnim", "stand"};
  Setting<std::string> secondAnimTransition{this, "secondAnimTransition", "fight"};
  Setting<float> beginTime{this, "beginTime"};

  void OnStart() override;
  void OnFrame() override;

 private:
  Handle<Animator> animator;
  double startTime = 0;
};
