#include "data/player/MoraleData.h"

#include "data/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/player.h"

static const LoginDataEntry<MoraleData> moraleDataEntry;

void MoraleData::Listen() { On(&MoraleData::SetMoraleData); }

void MoraleData::Reset() {
  curMorale = maxMorale = proDecr = 0;
  needItem = nullptr;
}

void MoraleData::SetMoraleData(const msg::SCMoraleSyncData& message) {
  curMorale = message.data->curMorale;
  maxMorale = message.data->maxMorale;
  proDecr = message.data->proDecr;
  needItem = message.data->costItem;
  EventManager::TriggerEvent(CommonEvent::UPDATE_MORALE_VALUE, curMorale);
}
