/*
 * Keeps the number of world bosses and whether their time is on, and sends the requests about
 * them. Both messages raise the same event after the state is set, so listeners must read isOpen
 * to tell them apart.
 */
#include "features/bosses/world/BossMsg.h"

#include "features/bosses/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/boss.h"

static const LoginDataEntry<BossMsg> bossMsgEntry;

void BossMsg::Listen() {
  On([this](const msg::SCPersonBossNum& told) {
    isOpen = true;
    personBossNum = told.bossNum;
    EventManager::TriggerEvent(CommonEvent::ON_PersonBossInfoUpdate);
  });
  On([this](const msg::SCPersonBossClose&) {
    // personBossNum keeps its last value after closing.
    isOpen = false;
    EventManager::TriggerEvent(CommonEvent::ON_PersonBossInfoUpdate);
  });
}

void BossMsg::CSPersonBossInfo() { Tell(msg::CSPersonBossInfo{}); }
void BossMsg::CSTeamBossInfo() { Tell(msg::CSTeamBossInfo{}); }
void BossMsg::CSFightExtraPersonBoss(int bossId) { Tell(msg::CSFightExtraPersonBoss{bossId}); }
