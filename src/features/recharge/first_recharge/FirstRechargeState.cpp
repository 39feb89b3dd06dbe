#include "features/recharge/first_recharge/FirstRechargeState.h"

#include "data/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/recharge.h"

static const LoginDataEntry<FirstRechargeState> firstRechargeStateEntry;

void FirstRechargeState::Listen() {
  On([this](const msg::SCRefreshFirstRechargeState& push) { SetFRState(push.state); });
  On([this](const msg::SCReceiveFirstRechargeReward& reply) { GetFRReward(reply.state); });
}

void FirstRechargeState::SetFRState(int st) {
  state = st;
  EventManager::TriggerEvent(CommonEvent::ACTIVITY_FIRESTRECHAGECHANGE);
}

void FirstRechargeState::GetFRReward(int st) {
  state = st;
  EventManager::TriggerEvent(CommonEvent::ACTIVITY_GOTFIRSTRECHARGE);
}
