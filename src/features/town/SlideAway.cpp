#include "features/town/SlideAway.h"

static Routine RestOnceGone(Handle<UGUITweener> tween) {
  co_await tween->Ended();
  if (tween && tween->TweenFactor() >= 1) tween->node.SetActive(false);  // else it was called back meanwhile
}

Routine SlideAway(UGUITweener& tween, bool away) {
  tween.node.SetActive(true);
  tween.Play(away);
  return RestOnceGone(tween);
}
