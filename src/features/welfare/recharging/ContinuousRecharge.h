#pragma once
#include "features/welfare/ActivitySubContent.h"
#include "features/welfare/AwardListTab.h"
#include "features/welfare/DayMark.h"

// Recharging on several days in a row, as a tab: today's step, and the gift behind the last one.
class ContinuousRecharge : public ActivitySubContent {
 public:
  void Register() override { finalRewardRoot.SetActive(false); }
  void Refresh(const msg::ActivityDetail& detail) override;

 private:
  void OnClickShowFinalReward() { finalRewardRoot.SetActive(!finalRewardRoot->Active()); }

  Cell<DayMark> rechargeDayMarks{this, "rechargeDayMarks"};
  Ui<RechargeAward> demoItem{this, "demoItem"};
  Ui<ActivityAwardCell> ultimatePize{this, "ultimatePize"};
  Ui<Button> finalRewardBtn{this, "finalRewardBtn", &ContinuousRecharge::OnClickShowFinalReward};
  Ui<Node> finalRewardRoot{this, "finalRewardRoot"};
};
