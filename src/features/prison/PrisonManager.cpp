#include "features/prison/PrisonManager.h"

#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/bounty_and_prison.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<PrisonManager> prisonManagerEntry;

void PrisonManager::Listen() {
  On([this](const msg::SCPrisonInfo& info) {
    state = info.isInPrison == 1 ? PrisonState::InPrison : PrisonState::OutPrison;
    EventManager::TriggerEvent(CommonEvent::ON_SCPrisonInfo, info);
  });
}

void PrisonManager::RequestFriendHelp() { OpenPage("PrisonPage/SeekHelp"); }
