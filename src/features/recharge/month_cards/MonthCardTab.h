#pragma once
#include "features/recharge/month_cards/RechargeMonthCardIOSDescPanel.h"

// What one month card is good for.
class MonthCardTab : public Component {
 public:
  void Init(std::string_view textID);

 private:
  Ui<Text> text{this, "text"};
  Ui<RechargeMonthCardIOSDescPanel> RightGroup{this, "RightGroup"};  // where the card is a subscription
};
