#pragma once
#include "features/welfare/ActivitySubContent.h"
#include "features/welfare/AwardListTab.h"
#include "protocol/player_return.h"

// What recharging brings in the days after a long absence.
class PlayerReturnCharge : public ActivitySubContent {
 public:
  void Register() override;

 private:
  void InitContent(const msg::SCEnterPlayerReturnPay& reply);
  void OnReceiveReward(const msg::SCPlayerReturnPayReward& reply);

  Ui<Text> countDownText{this, "countDownText"};
  Cell<RechargeAward> rewardItem{this, "rewardItem"};
};
