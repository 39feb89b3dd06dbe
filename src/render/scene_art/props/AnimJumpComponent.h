#pragma once
#include "engine/animation/Animator.h"
#include "engine/templates/Links.h"
#include "render/tools/CommonAnimCurve.h"

// Lets a model jump along a curve, rest, and stand at the start again.
class AnimJumpComponent : public Component {
 public:
  Links<Handle<CommonAnimCurve>> cure{this, "cure"};
  Links<Handle<Animator>> animator{this, "animator"};
  Setting<bool> StartJump{this, "StartJump"};  // asks for a jump

  void OnStart() override { TakePlace(); }
  void OnFrame() override;

 private:
  void TakePlace();
  void Jump();
  Routine Rest();

  float curTime = 0, AnimTime = 0;
  bool JumpUpdate = false;
  Running resting;
};
