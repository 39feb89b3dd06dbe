#pragma once
#include "engine/widgets/Button.h"
#include "features/welfare/ActivitySubContent.h"

namespace msg {
struct SCGetOpenLimitTimeShopPeriod;
}

// Tells of the shop that a young server opens for its VIPs, and leads there.
class LimitedTimeShop : public ActivitySubContent {
 public:
  void Register() override { On(&LimitedTimeShop::RefreshData); }

 private:
  void RefreshData(const msg::SCGetOpenLimitTimeShopPeriod& period);
  void VipShopOneGiftClick();

  Ui<Button> vipShop{this, "vipShop", &LimitedTimeShop::VipShopOneGiftClick};
};
