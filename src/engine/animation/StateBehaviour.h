#pragma once
#include "engine/templates/Ui.h"

class Animator;
struct AnimatorState;

// Hears when the Animator on its node enters, runs and leaves a state. Its members live on between entries.
class StateBehaviour : public Component {
 public:
  virtual void OnStateEnter(Animator&, const AnimatorState&) {}
  virtual void OnStateStep(Animator&, const AnimatorState&) {}
  virtual void OnStateLeave(Animator&, const AnimatorState&) {}

  Setting<std::string> state{this, "state"};  // its name; a controller that lists the behaviour sets this
};
