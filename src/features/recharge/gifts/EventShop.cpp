#include "features/recharge/gifts/EventShop.h"

#include "data/common/Times.h"
#include "data/settings/GameUserData.h"
#include "features/recharge/RechargePageNew.h"

static Class<EventShop> eventShopEntry{"EventShop"};

void EventShop::Open() {
  GiftTab::Open();
  On(&EventShop::SCGetGiftActivityInfo);
  classicTitle.SetActive(Account().isClassicServer);
  usualTitle.SetActive(!Account().isClassicServer);
  SlideIn();
}

void EventShop::SCGetGiftActivityInfo(const msg::SCGetGiftActivityInfo& list) {
  const auto* page = Host();
  if (page && page->ChosenGroup() != list.titleId) return;  // that was asked for before
  ShowEmpty(false);
  giftItem.Show(list.gifts, [](EventGiftItem& cell, const auto& gift) { cell.Init(gift); });
  const TimeSpan left = CommonMethod::ConvertUnixTimeToTimeSpan(page ? page->EndOfGroup(list.titleId) : 0, true);
  Txt_Time.SetActive(left > TimeSpan());
  Txt_Time = CommonMethod::GetTimeString10(left);
}
