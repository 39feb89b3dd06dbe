#include "features/welfare/offers/PhoneBindData.h"

#include "features/rewards/ShowReceived.h"
#include "features/welfare/Events.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/gift.h"
#include "tables/TableConfig.h"

static const LoginDataEntry<PhoneBindData> phoneBindDataEntry;

void PhoneBindData::Listen() {
  On([this](const msg::SCBindTelephoneInfo& reply) { SetBindTelRewards(reply.rewards); });
  On([this](const msg::SCGetTelAuthCode&) { SetEndTime(false); });
  On([this](const msg::SCBindTelephone&) { SetEndTime(true); });
  On([this](const msg::SCBindTelephoneReward&) { GetBindTelRewards(); });
}

void PhoneBindData::SetEndTime(bool bindFinish) {
  if (bindFinish) {
    endTime = {};
  } else {
    endTime = ServerTimerTool::CurrentUTCTime() + std::chrono::seconds(TableConfig::phoneBindTime);
    canGETCode = false;
  }
}

void PhoneBindData::GetBindTelRewards() const {
  if (!rewards) return;
  ShowReceived(*rewards);
  EventManager::TriggerEvent(CommonEvent::ACTIVITY_PHONEBIND);
}
