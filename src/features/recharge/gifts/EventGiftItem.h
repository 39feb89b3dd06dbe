#pragma once
#include "features/recharge/gifts/GiftCell.h"

// A gift pack of the event shop.
class EventGiftItem : public GiftCell {
 public:
  void Init(const Gift& payment);
  void OnBuy() override;

 protected:
  virtual void PayWithMoney();  // after the player has been shown what makes it cheaper

 private:
  void OnCreate() override;
  bool CheckNeedShipConfire() const;  // all that is in it are ships that the player has
  void OnBuyHandle();
  Routine BuyAfterQuestion();
  void ShowDiscountExtraReward();
  void RefreshDiscountTicketTips();

  Ui<Node> redPoint{this, "redPoint"};
  Ui<Node> lowerObjs{this, "lowerObjs"};  // around a price that was cut
  Ui<Text> oldPriceText{this, "oldPriceText"};
  Ui<GroupSpriteKit> lableDesc{this, "lableDesc"};
};
