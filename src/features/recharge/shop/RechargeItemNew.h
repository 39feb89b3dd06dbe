/*
 * Ties a buy button to a routine that works on the product last given to SetItem, so one row can
 * be filled again with another product.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/recharge.h"
#include "ui/pictures/TextureKit.h"

// Diamonds for real money.
class RechargeItemNew : public Component {
 public:
  void SetItem(const msg::Ref<msg::PaymentShop>& product);

 private:
  // The press only starts the routine, which then waits for the player's answer by itself.
  void OnClickBuy() { Run(Buy()); }
  Routine Buy();

  Ui<Button> buyBtn{this, "buyBtn", &RechargeItemNew::OnClickBuy};
  Ui<Node> doubleBG{this, "doubleBG"}, DiamondTips{this, "DiamondTips"};  // for who buys it for the first time
  Ui<Text> diamonText{this, "diamonText"}, priceText{this, "priceText"}, freeDiamondNumText{this, "freeDiamondNumText"};
  Ui<TextureKit> goodsIconTextureKit{this, "goodsIconTextureKit"};
  msg::Ref<msg::PaymentShop> item;
};
