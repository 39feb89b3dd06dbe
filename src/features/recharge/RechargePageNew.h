#pragma once
#include "data/activities/RechargePageParam.h"
#include "protocol/common.h"
#include "ui/pages/QXPage.h"

// The page of paid goods, "RechargePage".
class RechargePageNew : public QXPage {
 public:
  void OnTabClick(RechargeEnum tab) {
    NOT_BUILT("the tabs of the recharge page");
    saveEnumType = tab;
  }

  RechargeEnum saveEnumType = RechargeEnum::None;  // the tab that is shown
  std::vector<msg::Ref<msg::ItemBase>> discountTicketList;
};
