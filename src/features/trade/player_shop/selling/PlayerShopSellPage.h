/*
 * A full page around the sell view, which it shows when opened.
 */
#pragma once
#include "features/trade/player_shop/selling/PlayerShopSellUI.h"
#include "ui/pages/QXPage.h"

class PlayerShopSellPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Ui<PlayerShopSellUI> sellUI{this, "sellUI"};
};
