#pragma once
#include "features/trade/player_shop/buying/PlayerShopBuyUI.h"
#include "ui/pages/QXPage.h"

class PlayerShopBuyPage : public QXPage {
 public:
  // What is watched no longer is gone from that list once it is seen anew.
  static constexpr auto Intended = "talk:attentionButton fight:attentionButton";
  void DoOpen() override;
  void DoReturn() override { buyUI->Refresh(); }

 private:
  Ui<PlayerShopBuyUI> buyUI{this, "buyUI"};
};
