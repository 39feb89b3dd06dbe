/*
 * Turns a play request into an animator call on this object's layer and remembers the state's
 * name. `Begin` prepares all four ways to play; `Tick` forgets the name once the layer shows
 * another state.
 */
#include "render/models/animator/AnimatorCtrlLayer.h"

Animator* AnimatorCtrlLayer::Begin(std::string_view aniName, float speed) {
  // Without an animator nothing is recorded, so a failed request does not leave the layer busy.
  Animator* animator = Anim();
  if (!animator) return nullptr;
  animator->SetSpeed(speed);
  lastAniName = aniName;
  return animator;
}

void AnimatorCtrlLayer::Play(std::string_view aniName, float speed) {
  if (auto* animator = Begin(aniName, speed)) animator->Play(aniName, Index());
}

void AnimatorCtrlLayer::Play(std::string_view aniName, float normalizeTime, float speed) {
  if (auto* animator = Begin(aniName, speed)) animator->Play(aniName, Index(), normalizeTime);
}

void AnimatorCtrlLayer::CrossFade(std::string_view aniName, float normalizeTime, float fadeTime, float speed) {
  if (auto* animator = Begin(aniName, speed)) animator->CrossFade(aniName, fadeTime, Index(), normalizeTime);
}

void AnimatorCtrlLayer::CrossFadeInFixedTime(std::string_view aniName, float fadeSeconds, float speed) {
  if (auto* animator = Begin(aniName, speed)) animator->CrossFadeSeconds(aniName, fadeSeconds, Index());
}

void AnimatorCtrlLayer::Tick() {
  const Animator* animator = Anim();
  // At speed 0 the name is kept, so a paused pose stays busy until it is cleared or replaced.
  if (IsBusy() && animator && animator->Speed() != 0 && !AnimatorCtrl::IsPlaying(animator, lastAniName, Index()))
    Clear();
}
