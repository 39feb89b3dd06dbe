#pragma once
#include "features/recharge/RechargeTab.h"

namespace msg {
struct SCGetMonthCardActivity;
}

// The trade card in short: what it brings, or what it takes to get it.
class RechargeMonthCard : public RechargeTab {
 public:
  void Open() override;

 private:
  void SCGetMonthCardActivity(const msg::SCGetMonthCardActivity& reply);
  void OnCharge();

  Ui<Text> leftTime{this, "leftTime"}, chargeProcess{this, "chargeProcess"}, everyDayGet{this, "everyDayGet"};
  Ui<Node> activeContent{this, "activeContent"}, unActiceContent{this, "unActiceContent"};
  Ui<Button> chargeBtn{this, "chargeBtn", &RechargeMonthCard::OnCharge};
};
