/*
 * Starts a component right before its first update, and ends it no more than once.
 */
#include "features/auto_chess/actors/ActorCmpt.h"

void ActorCmpt::CallUpdate() {
  if (isDestroyed) return;
  if (!std::exchange(isStarted, true)) Start();
  // Start may have destroyed it.
  if (!isDestroyed) Update();
}

void ActorCmpt::BeforeDestroy() {
  if (std::exchange(isDestroyed, true)) return;
  attached.End();
  OnDesstroy();
  Expire();
}
