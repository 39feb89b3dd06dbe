/*
 * Opens the page and then lets its view ask for the shop.
 */
#include "features/trade/player_shop/selling/PlayerShopSellPage.h"

static PageClass<PlayerShopSellPage> playerShopSellPageEntry{"PlayerShopSellPage", FullPage};

void PlayerShopSellPage::DoOpen() {
  QXPage::DoOpen();
  sellUI->Show();
}
