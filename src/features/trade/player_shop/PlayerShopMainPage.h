#pragma once
#include "ui/pages/QXPage.h"

// The way into the markets. The server first says whether the player may trade with others at all.
class PlayerShopMainPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void AskToEnter(std::string page);
  void OnBuyButtonClick() { AskToEnter("PlayerShopBuyPage"); }
  void OnSellButtonClick() { AskToEnter("PlayerShopSellPage"); }
  void OnHarbourButtonClick();
  void OnDealLimitInfoEvent(int limit);

  Ui<Button> buyButton{this, "buyButton", &PlayerShopMainPage::OnBuyButtonClick};
  Ui<Button> sellButton{this, "sellButton", &PlayerShopMainPage::OnSellButtonClick};
  Ui<Node> harbour{this, "harbour"};
  Ui<Button> harbourButton{this, "harbourButton", &PlayerShopMainPage::OnHarbourButtonClick};
  std::string select;  // the page that is to open
};
