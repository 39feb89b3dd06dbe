#pragma once
#include "features/welfare/AwardListTab.h"
#include "protocol/recharge.h"

// The steps of what was recharged through one distributor's channel.
class OPPOPrerogative : public AwardListTab {
 public:
  void Register() override;

 private:
  void Show(const msg::SCPayPrivilegeInfo& reply);
  void GetReward(const msg::SCPayPrivilegeGet& reply);
};
