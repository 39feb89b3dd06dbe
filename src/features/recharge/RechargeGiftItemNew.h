#pragma once
#include "features/recharge/gifts/GiftCell.h"

// A gift pack in the lists of the recharge page, and wherever else some are sold.
class RechargeGiftItemNew : public GiftCell {
 public:
  void SetItem(const Gift& offer);
  void OnBuy() override;

 private:
  std::string Limit() const;
};
