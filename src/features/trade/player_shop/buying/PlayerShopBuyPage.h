#pragma once
#include "features/trade/player_shop/buying/PlayerShopBuyUI.h"
#include "ui/pages/QXPage.h"

class PlayerShopBuyPage : public QXPage {
 public:
  void DoOpen() override;
  void DoReturn() override { buyUI->Refresh(); }

 private:
  Ui<PlayerShopBuyUI> buyUI{this, "buyUI"};
};
