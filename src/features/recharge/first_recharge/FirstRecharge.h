#pragma once
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// The older offer for the first payment: all at once.
class FirstRecharge : public QXPage {
 public:
  void DoOpen() override;

 private:
  void SetRewardsState();
  void GetFRRewards();
  void OnClickGoRecharge();
  void OnClickGetRewards();

  Ui<CommonIconCreateTools> content{this, "content"};
  Ui<Button> firstRechargeBtn{this, "firstRechargeBtn", &FirstRecharge::OnClickGoRecharge};
  Ui<Button> getRewardsBtn{this, "getRewardsBtn", &FirstRecharge::OnClickGetRewards};
};
