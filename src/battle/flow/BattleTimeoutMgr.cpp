/*
 * Sums frame time while enabled and raises the running total at each tick.
 */
#include "battle/flow/BattleTimeoutMgr.h"

#include "base/Clock.h"
#include "battle/Events.h"
#include "framework/events/EventManager.h"

void BattleTimeoutMgr::Tick() {
  if (!isEnable) return;
  timeOutValue += TheClock().delta;
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_TIMEOUT_TICK, float{timeOutValue});
}
