#pragma once
#include "engine/text/Text.h"
#include "features/recharge/RechargeTab.h"

namespace msg {
struct SCTopUpRebate;
}

// How much was paid, and what of it comes back.
class RechargeRebate : public RechargeTab {
 public:
  void Open() override;

 private:
  void SetData(const msg::SCTopUpRebate& rebate);
  Ui<Text> m_CurChargeCount{this, "m_CurChargeCount"}, m_RebateCount{this, "m_RebateCount"};
};
