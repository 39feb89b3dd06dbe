#pragma once
#include "data/activities/NewFirstRechargeState.h"
#include "features/recharge/first_recharge/FirstDayItem.h"
#include "features/recharge/first_recharge/FirstIconItem.h"
#include "ui/pages/QXPage.h"

// What the first payment earns: something on each of several days.
class FirstChargePage : public QXPage {
 public:
  void DoOpen() override;
  void RefreshUI();
  void OnClickRightTab(int index);

 private:
  void RefreshCenterItemUI();
  void PressRechargeBtn();
  void OnSCReceiveNewFirstRecharge(const msg::SCReceiveNewFirstRecharge& received);

  Cell<FirstIconItem> UpRewardItem{this, "UpRewardItem"}, DownRewardItem{this, "DownRewardItem"};
  Ui<Node> DownRewardItemGroup{this, "DownRewardItemGroup"};
  Cell<FirstDayItem> TabItem{this, "TabItem"};
  Ui<Button> RechargeBtn{this, "RechargeBtn", &FirstChargePage::PressRechargeBtn};
  Ui<Text> RechargeText{this, "RechargeText"};
  Ui<Node> ClassicImageObj{this, "ClassicImageObj"}, NormalImageObj{this, "NormalImageObj"};

  int rewardId = 0;  // of the day that is shown
  ChargeBtnState state{};
};
