/*
 * The page is built around giftInfo: DoOpen sets it, Update replaces it with the server's newer
 * copy, and the texts and the buy button read it.
 */
#pragma once
#include "features/recharge/gifts/RechargeGiftRewardItem.h"
#include "protocol/gift.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

// What is in a gift pack, and the way to buy it.
class RechargeGiftBuyPage : public QXPage {
 public:
  using Parameter = msg::Ref<msg::ActivityGiftInfo>;
  static Parameter Sample();
  void DoOpen() override;
  void OnBuy();

 private:
  // Needs giftInfo to be set, as does Limit, since both read it unchecked.
  void SetPageInfo();
  std::string Limit() const;
  void Update(const std::vector<msg::Ref<msg::ActivityGiftInfo>>& gifts);

  Ui<Text> giftName{this, "giftName"}, limitType{this, "limitType"};
  Ui<Text> orgPrice{this, "orgPrice"}, realPrice{this, "realPrice"};
  Ui<GroupSpriteKit> moneyIcon{this, "moneyIcon"};
  Cell<RechargeGiftRewardItem> itemPref{this, "itemPref"};
  Ui<Button> buyBtn{this, "buyBtn", &RechargeGiftBuyPage::OnBuy};
  Parameter giftInfo;
};
