#include "engine/animation/Animator.h"
#include "engine/animation/StateBehaviour.h"
#include "engine/templates/Class.h"

// On the idle state of a unit's controller: a signal to get up that came too late must not cut the next fall short.
class FightIdleStateBehaviour : public StateBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorState&) override {
    animator.ResetTrigger("floatcTrigger");
    animator.ResetTrigger("lifeTrigger");
  }
};

static Class<FightIdleStateBehaviour> fightIdleEntry{"FightIdleStateBehaviour"};
