#include "features/town/widgets/BuyGiftAppear.h"

#include "features/town/Events.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/gift.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<BuyGiftAppear> buyGiftAppearEntry;

static bool IsTownInFront() {
  const Page* page = PageManager::Exists() ? PageManager::Instance().CurrentPage() : nullptr;
  return page && page->Name() == "TownPage";
}

void BuyGiftAppear::Listen() { On(&BuyGiftAppear::SetBuyGiftEndTime); }

bool BuyGiftAppear::IsOffered() const { return ServerTimerTool::CurrentUTCTime() < endTime; }

void BuyGiftAppear::SetBuyGiftEndTime(const msg::SCTriggerGiftAppear& data) {
  endTime = ServerTimerTool::Java2CSTime(data.endTime);
  if (!IsOffered()) return;
  if (IsTownInFront()) return EventManager::TriggerEvent(CommonEvent::ACTIVITY_BUYGIFT, data.isFirstTime == 1);
  needOpenEffect = true;
  isFirst = data.isFirstTime == 1;
}

void BuyGiftAppear::CheckNeedOpenEffect() {
  if (IsOffered() && std::exchange(needOpenEffect, false))
    EventManager::TriggerEvent(CommonEvent::ACTIVITY_BUYGIFT, isFirst);
}
