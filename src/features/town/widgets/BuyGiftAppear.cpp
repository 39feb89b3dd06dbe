#include "features/town/widgets/BuyGiftAppear.h"

#include "features/town/Events.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/gift.h"
#include "ui/pages/PageHelpers.h"

static const LoginDataEntry<BuyGiftAppear> buyGiftAppearEntry;

void BuyGiftAppear::Listen() { On(&BuyGiftAppear::SetBuyGiftEndTime); }

bool BuyGiftAppear::IsOffered() const { return ServerTimerTool::CurrentUTCTime() < endTime; }

void BuyGiftAppear::SetBuyGiftEndTime(const msg::SCTriggerGiftAppear& data) {
  endTime = ServerTimerTool::Java2CSTime(data.endTime);
  if (!IsOffered()) return;
  if (IsInFront("TownPage")) return EventManager::TriggerEvent(CommonEvent::ACTIVITY_BUYGIFT, data.isFirstTime == 1);
  needOpenEffect = true;
  isFirst = data.isFirstTime == 1;
}

void BuyGiftAppear::CheckNeedOpenEffect() {
  if (IsOffered() && std::exchange(needOpenEffect, false))
    EventManager::TriggerEvent(CommonEvent::ACTIVITY_BUYGIFT, isFirst);
}
