#include "features/trade/player_shop/PlayerShopMainPage.h"

#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/player_shop.h"

static PageClass<PlayerShopMainPage> playerShopMainPageEntry{"PlayerShopMainPage"};

void PlayerShopMainPage::DoOpen() {
  QXPage::DoOpen();
  select.clear();
  On(CommonEvent::ON_PlayerShop_DealLimitInfo, &PlayerShopMainPage::OnDealLimitInfoEvent);
}

void PlayerShopMainPage::AskToEnter(std::string page) {
  select = std::move(page);
  Tell(msg::CSDealingRelieveLimit{});
}

void PlayerShopMainPage::OnDealLimitInfoEvent(int limit) {
  enum { MayTrade, GoesToNotary };
  if (limit == MayTrade && !select.empty()) OpenPage(select);
  if (limit == GoesToNotary) Close();
}
