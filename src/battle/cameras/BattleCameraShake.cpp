/*
 * Shakes a camera node by adding an offset from three curves to a base position. Shake picks the
 * curves and disables the scene animator, which would otherwise move the node as well. Tick then
 * plays them until their duration has passed, puts the node on the base position and restarts the
 * animator. SetBattleCamera has to come first, or nothing happens.
 */
#include "battle/cameras/BattleCameraShake.h"

#include "base/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/templates/Class.h"

static Class<BattleCameraShake> cameraShakeEntry{"BattleCameraShake"};

const ShakeArgs* BattleCameraShake::GetShakeArgs(int shakeType) const {
  const auto found = std::ranges::find(*shakeArgs, shakeType, &ShakeArgs::shakeType);
  return found == shakeArgs->end() ? nullptr : &*found;
}

void BattleCameraShake::Shake(int shakeType) {
  const ShakeArgs* args = GetShakeArgs(shakeType);
  // An unknown type leaves a shake that is already running untouched.
  if (!args || !operateTransTarget) return;
  // This points into the shakeArgs list, which must not change during a shake. A second shake
  // replaces the first and starts from 0.
  curShakeArgs = args;
  shakeTime = 0;
  if (auto* sway = SceneAnimator()) sway->SetEnabled(false);
  if (shakeType <= 0) basePosition = operateTransTarget->LocalPosition();
}

void BattleCameraShake::Tick() {
  if (!curShakeArgs || !operateTransTarget) return;
  shakeTime += TheClock().delta;
  if (shakeTime <= curShakeArgs->duration) {
    // The offset is added to the base and not to the last position, so it cannot build up over
    // frames.
    return operateTransTarget->SetLocalPosition(basePosition + curShakeArgs->EvaluatePosition(shakeTime));
  }
  curShakeArgs = nullptr;
  operateTransTarget->SetLocalPosition(basePosition);
  if (auto* sway = SceneAnimator()) {
    sway->SetEnabled(true);
    sway->Play(animatorStr);
  }
}

void BattleCameraShake::Reset() {
  curShakeArgs = nullptr;
  animatorStr.clear();
}

Animator* BattleCameraShake::SceneAnimator() const {
  // The target is not checked here, so callers must have done that.
  return animatorStr.empty() ? nullptr : operateTransTarget->Get<Animator>();
}
