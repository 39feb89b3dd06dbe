#include "ui/tweens/CommonTween.h"

template <class Tween>
static Routine Play(Tween& tween, float duration, Vec3 from, Vec3 to, Callback<void()> then) {
  tween.ResetToBeginning();
  tween.duration = duration;
  tween.to = to;
  tween.from = from;
  tween.Play(true);
  co_await Seconds(duration);
  then();
}

Routine CommonTween::DoMove(UGUITweenPosition& o, float duration, Vec3 fromPos, Vec3 aimPos, Then callback) {
  return Play(o, duration, fromPos, aimPos, std::move(callback));
}
Routine CommonTween::DoScale(UGUITweenScale& o, float duration, Vec3 fromScale, Vec3 aimScale, Then callback) {
  return Play(o, duration, fromScale, aimScale, std::move(callback));
}
Routine CommonTween::DoRotation(UGUITweenRotation& o, float duration, Vec3 fromRotation, Vec3 aimRotation,
                                Then callback) {
  return Play(o, duration, fromRotation, aimRotation, std::move(callback));
}
