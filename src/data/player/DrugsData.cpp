#include "data/player/DrugsData.h"

#include "base/Find.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"

static const LoginDataEntry<DrugsData> drugsDataEntry;

void DrugsData::Listen() {
  On(&DrugsData::ReceiveSceneBuff);
  On(&DrugsData::RefreshSceneBuff);
}

void DrugsData::ReceiveSceneBuff(const msg::SCGetAllExistSceneBuff& message) {
  buffs = message.sceneBuffList;
  EventManager::TriggerEvent(CommonEvent::Recive_HeroUsing_Msg);
  EventManager::TriggerEvent(CommonEvent::SCENCE_BUFF_LIST);
}

void DrugsData::RefreshSceneBuff(const msg::SCUpdateBuffs& message) {
  if (message.targetPlayerId != Me().playerId) return;
  for (const auto& update : message.updateBuffs) {
    for (const auto& buff : All(buffs, &msg::SceneBuffInfo::sceneBuffGuid, update->sceneBuffGuid)) {
      buff->endTime = update->endTime;
      buff->leftTimes = update->leftTimes;
      buff->maxUseTimes = update->maxUseTimes;
      buff->showType = update->showType;
    }
  }
  EventManager::TriggerEvent(CommonEvent::SCENCE_BUFF_LIST);
}
