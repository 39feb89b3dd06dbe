#include "features/town/widgets/OnlineRewardData.h"

#include "features/rewards/ShowReceived.h"
#include "features/town/Events.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/welfare.h"
#include "tables/TableOnlineTimeReward.h"

static const LoginDataEntry<OnlineRewardData> onlineRewardDataEntry;

void OnlineRewardData::Listen() {
  On(&OnlineRewardData::SetOnlineTimeInfo);
  On(&OnlineRewardData::SetOnlineTimeReward);
}

std::string OnlineRewardData::TimeLeft() const {
  const TimeSpan left = std::max(endTime - ServerTimerTool::CurrentUTCTime(), TimeSpan());
  return fmt::format("{:02}:{:02}", ToInt<int>(left.TotalMinutes()), left.Seconds());
}

void OnlineRewardData::SetOnlineTimeInfo(const msg::SCOnlineTimeInfo& info) {
  onnlineActInfo = info.time;
  endTime = ServerTimerTool::CurrentUTCTime() + std::chrono::seconds(info.time);
  rewardId = info.rewardId;
  EventManager::TriggerEvent(CommonEvent::ACTIVITY_ONLINEREWARD);
}

void OnlineRewardData::SetOnlineTimeReward(const msg::SCGetOnlineTimeReward& info) {
  if (rewardId == 0) return;
  if (const auto* taken = tableOnlineTimeRewardDao.GetById(rewardId))
    ShowReceived(CommonMethod::ParseItemBase(taken->reward));

  rewardId = info.nextRewardId;
  const auto* next = tableOnlineTimeRewardDao.GetById(rewardId);
  onnlineActInfo = next && rewardId != 0 ? next->time : -1;
  endTime = next ? ServerTimerTool::CurrentUTCTime() + std::chrono::minutes(next->time) : Date();
  EventManager::TriggerEvent(CommonEvent::ACTIVITY_ONLINEREWARD);
}
