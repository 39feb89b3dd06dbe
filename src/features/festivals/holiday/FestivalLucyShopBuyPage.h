/*
 * Declares a purchase page that takes one shop good as its parameter and shows its name,
 * description and cost beside a buy button.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/shop.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// Asks whether to buy one of the festival shop's goods.
class FestivalLucyShopBuyPage : public QXPage {
 public:
  using Parameter = msg::Ref<msg::ShopGood>;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void OnBuyButtonClick();
  void OnBought(const msg::SCBuyItem& reply);

  Ui<Text> nameLabel{this, "nameLabel"}, descLabel{this, "descLabel"}, costLabel{this, "costLabel"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<GroupSpriteKit> costIcon{this, "costIcon"};
  Ui<Button> buy{this, "buy", &FestivalLucyShopBuyPage::OnBuyButtonClick};
  // Set in DoOpen and read again by the buy button.
  Parameter good;
};
