#include "startup/GameManager.h"

#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "common/SettleWorld.h"
#include "data/player/StaticData.h"
#include "framework/events/EventManager.h"

void GameManager::ToBattle() {
  const FightType type{Root().fight.curFightType};
  TakeScreen(type);
  if (BattleViewManager::enabled()) BattleManager::Instance().End0();  // another of the same kind
  BattleManager::Instance().Begin(type);
  EventManager::TriggerEvent(CommonEvent::On_BeginBattle);
}
