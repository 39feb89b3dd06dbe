/*
 * Plays the linked tweens forwards to hide a panel's pieces and backwards to show them, and skips
 * links that are empty.
 */
#include "battle/panels/overlays/BattleFinaleSkillUITween.h"

#include "engine/templates/Class.h"

static Class<BattleFinaleSkillUITween> finaleTweenEntry{"BattleFinaleSkillUITween"};

void BattleFinaleSkillUITween::PlayHideTween() {
  for (UGUITweener* tween : *tweens) {
    if (tween) tween->PlayForward();
  }
}

void BattleFinaleSkillUITween::PlayShowTween() {
  for (UGUITweener* tween : *tweens) {
    if (tween) tween->PlayReverse();
  }
}
