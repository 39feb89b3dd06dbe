#include "data/activities/NewFirstRechargeState.h"

#include "base/Find.h"
#include "data/Events.h"
#include "data/red_points/RedPointTips.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"

using enum ChargeBtnState;

static const LoginDataEntry<NewFirstRechargeState> newFirstRechargeStateEntry;

static ChargeBtnState StateOf(const msg::Ref<msg::RewardState>& reward) { return ChargeBtnState(reward->state); }
static bool AnyCanBeReceived(const RewardStates& rewards) {
  return bool(Find(rewards, &msg::RewardState::state, CanReceive));
}

void NewFirstRechargeState::Listen() {
  On([this](const msg::SCRefreshNewFirstRecharge& push) { RefreshData(push.needShow, push.states); });
  On([this](const msg::SCRefreshClassicalNewFirstRecharge& push) {
    RefreshClassicData(push);
    EventManager::TriggerEvent(CommonEvent::NEW_FIRST_RECHARGE_STATE, classicNeedShow);
  });
}

void NewFirstRechargeState::RefreshData(bool show, RewardStates rewards) {
  needShow = show;
  states = std::move(rewards);
  theReward = AnyCanBeReceived(states);
  ShowRedPoint(msg::RedPointType::FIRST_RECHARGE_WELFARE, needShow && theReward);
}

int NewFirstRechargeState::GetRewardIndex() const {
  int lastReceived = 0;
  for (int i = 0; i < std::ssize(states); ++i) {
    if (StateOf(states[i]) == CanReceive) return i;
    if (StateOf(states[i]) == AlreadyReceive) lastReceived = i;
  }
  return lastReceived;
}

int NewFirstRechargeState::GetStateID(int index) const {
  return FieldOr(At(states, index), &msg::RewardState::rewardId, 0);
}

bool NewFirstRechargeState::NotCharge() const {
  return std::ranges::all_of(states, [](const auto& reward) { return StateOf(reward) == Lock; });
}

msg::Ref<msg::RewardState> NewFirstRechargeState::GetRewardStateByID(int id) const {
  return Find(states, &msg::RewardState::rewardId, id);
}

ChargeBtnState NewFirstRechargeState::GetBtnState(int id) const {
  if (NotCharge()) return ToRecharge;
  const auto reward = GetRewardStateByID(id);
  return reward ? StateOf(reward) : Lock;
}

void NewFirstRechargeState::RefreshClassicData(const msg::SCRefreshClassicalNewFirstRecharge& push) {
  classicNeedShow = push.needShow;
  classicRechargeNum = push.totalPay;
  for (const auto& group : push.groups) classicData[group->groupType] = group;
}

void NewFirstRechargeState::RefreshClassicStates(int groupType, RewardStates rewards) {
  if (const auto group = GetClassicGroupDataById(groupType)) group->states = std::move(rewards);
  const bool waits =
      std::ranges::any_of(classicData, [](const auto& each) { return AnyCanBeReceived(each.second->states); });
  ShowRedPoint(msg::RedPointType::FIRST_RECHARGE_CLASSICAL, waits && classicNeedShow);
}

msg::Ref<msg::FirstRechargeTaskGroup> NewFirstRechargeState::GetClassicGroupDataById(int groupType) const {
  const auto found = classicData.find(groupType);
  return found == classicData.end() ? nullptr : found->second;
}
