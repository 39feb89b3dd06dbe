#pragma once
#include "features/recharge/gifts/EventGiftItem.h"
#include "features/recharge/gifts/GiftTab.h"

// The tab of a group of gifts that has a shop of its own.
class EventShop : public GiftTab {
 public:
  void Open() override;

 private:
  void SCGetGiftActivityInfo(const msg::SCGetGiftActivityInfo& list);

  Cell<EventGiftItem> giftItem{this, "giftItem"};
  Ui<Node> classicTitle{this, "classicTitle"}, usualTitle{this, "usualTitle"};
  Ui<Text> Txt_Time{this, "Txt_Time"};
};
