#pragma once
#include "features/welfare/ActivitySubContent.h"

namespace msg {
struct SCGetMonthCardActivity;
}

// The trade card among the welfare activities: what it brings, and the way to get it.
class WelfareMonthCardTab : public ActivitySubContent {
 public:
  void Register() override;
  void Request() override;

 private:
  void SCGetMonthCardActivity(const msg::SCGetMonthCardActivity& reply);
  void OnChargeClick();

  Ui<Button> goChargeBtn{this, "goChargeBtn", &WelfareMonthCardTab::OnChargeClick};
  Ui<Node> haveGot{this, "haveGot"}, leftDays{this, "leftDays"};
  Ui<Node> activeContent{this, "activeContent"}, unActicveContent{this, "unActicveContent"};
  Ui<Text> leftDayText{this, "leftDayText"}, getDiamond{this, "getDiamond"};
};
