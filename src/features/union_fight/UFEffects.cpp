/*
 * Starts an effect and waits until it reports that it is over or complete, whichever comes first.
 */
#include "features/union_fight/UFEffects.h"

#include "framework/effects/CommonEffectManager.h"

Routine ShowEffect(CommonEffectResId effect, Node* anchor) {
  const auto playing = CommonEffectManager::Instance().PlayEffectImmediate(effect, anchor);
  co_await Until([playing] { return playing->IsOver() || playing->IsComplete(); });
}
