#include "startup/GameManager.h"

#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "data/player/StaticData.h"
#include "framework/events/EventManager.h"

void GameManager::ToBattle() {
  auto& fight = Root().fight;
  if (BattleViewManager::enabled()) {
    const auto source = fight.fightSourceType;  // of the new battle; the end of the old one would forget it
    BattleManager::Instance().End0();
    fight.fightSourceType = source;
  }
  BattleManager::Instance().Begin(static_cast<FightType>(fight.curFightType));
  EventManager::TriggerEvent(CommonEvent::On_BeginBattle);
}
