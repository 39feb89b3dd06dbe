/*
 * Shows the buying view from its start whenever the page opens.
 */
#include "features/trade/player_shop/buying/PlayerShopBuyPage.h"

static PageClass<PlayerShopBuyPage> playerShopBuyPageEntry{"PlayerShopBuyPage", {.sleeps = true}};

void PlayerShopBuyPage::DoOpen() {
  QXPage::DoOpen();
  buyUI->Show();
}
