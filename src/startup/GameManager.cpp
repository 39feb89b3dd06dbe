#include "startup/GameManager.h"

#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "data/player/StaticData.h"
#include "framework/events/EventManager.h"

void GameManager::ToBattle() {
  if (BattleViewManager::enabled()) BattleManager::Instance().End0();
  BattleManager::Instance().Begin(static_cast<FightType>(Root().fight.curFightType));
  EventManager::TriggerEvent(CommonEvent::On_BeginBattle);
}
