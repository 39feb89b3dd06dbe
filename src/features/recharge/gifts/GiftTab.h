#pragma once
#include "features/recharge/RechargeTab.h"
#include "protocol/gift.h"
#include "protocol/recharge.h"

// A tab with gifts for real money. Before one is bought, the server is asked what makes it cheaper for this player.
class GiftTab : public RechargeTab {
 public:
  void Open() override;

 private:
  void OnCheckDiscountTicket(const msg::Ref<msg::ActivityGiftInfo>& gift);
  void OnSCCheckDiscountTicket(const msg::SCCheckDiscountTicket& found);

  msg::Ref<msg::ActivityGiftInfo> curClickGiftInfo;
};
