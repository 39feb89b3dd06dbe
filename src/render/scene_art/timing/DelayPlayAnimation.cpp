/*
 * Plays a first state, then switches a parameter of the animator on and off by the clock.
 */
#include "render/scene_art/timing/DelayPlayAnimation.h"

static Class<DelayPlayAnimation> delayPlayAnimationEntry{"DelayPlayAnimation"};

void DelayPlayAnimation::OnStart() {
  animator = node.Get<Animator>();
  if (animator) animator->Play(*beginAnim);
  startTime = TheClock().time;
}

void DelayPlayAnimation::OnFrame() {
  const double waited = TheClock().time - startTime;
  if (!animator || waited < 0) return;
  const bool isDue = waited >= beginTime;
  animator->SetParameter(*secondAnimTransition, isDue);
  // Lies in the future, so `waited` is negative and the parameter stays on until the state's
  // length has passed.
  if (isDue) startTime = TheClock().time + animator->State().length;
}
