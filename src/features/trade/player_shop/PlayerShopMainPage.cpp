/*
 * Leads the player to the markets. The buttons for players' shops note the wanted page and ask the
 * server, and the answer, heard as an event, opens that page or closes this one. The harbour's
 * market opens without asking.
 */
#include "features/trade/player_shop/PlayerShopMainPage.h"

#include "features/trade/market/DealMarketPage.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/player_shop.h"
#include "scene/Events.h"

static PageClass<PlayerShopMainPage> playerShopMainPageEntry{"PlayerShopMainPage", {.sleeps = true}};

void PlayerShopMainPage::DoOpen() {
  QXPage::DoOpen();
  // Nothing is wanted yet, so an early answer opens no page.
  select.clear();
  harbour.SetActive(SwitchManager::Instance().GetSwitchStates("SystemMarket"));
  On(CommonEvent::ON_PlayerShop_DealLimitInfo, &PlayerShopMainPage::OnDealLimitInfoEvent);
}

void PlayerShopMainPage::AskToEnter(std::string page) {
  select = std::move(page);
  Tell(msg::CSDealingRelieveLimit{});
}

void PlayerShopMainPage::OnHarbourButtonClick() { OpenPage<DealMarketPage>({.marketType = MarketType::TradeMarket}); }

void PlayerShopMainPage::OnDealLimitInfoEvent(int limit) {
  enum { MayTrade, GoesToNotary };
  if (limit == MayTrade && !select.empty()) OpenPage(select);
  if (limit == GoesToNotary) Close();
}
