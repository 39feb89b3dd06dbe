/*
 * Switches between the harbour's market and the players' shops, and within the shops between
 * buying, selling and the goods on display. DoOpen leaves the wanted sub-tab in subType and
 * switches the main tab, whose handler passes it on to the market that is shown. On a return, only
 * the visible parts are refreshed.
 */
#include "features/trade/market/DealMarketPage.h"

#include "framework/switches/SwitchManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<PlayerShopTabContent> playerShopTabContentEntry{"PlayerShopTabContent"};
static PageClass<DealMarketPage> dealMarketPageEntry{"DealMarketPage", {.sleeps = true}};

void DealMarketPage::DoOpen() {
  QXPage::DoOpen();
  const auto& param = Param<DealMarketPageParam>();
  if (param.subType >= 0) subType = param.subType;
  if (!markets->IsInit())
    markets->InitTab({T("Market_Harbour"), T("Market_Players")}, {this, &DealMarketPage::OnSelectTab});
  // Tabs count from 1. Any type but TradeMarket leads to the players' shops, Invalid too.
  markets->SwitchTab(param.marketType == MarketType::TradeMarket ? 1 : 2);
  // The wish holds for this one switch; a later click on a tab passes 0. The handler therefore has
  // to run before SwitchTab returns.
  subType = 0;
}

void DealMarketPage::DoReturn() {
  if (tradeMarket->node.Active()) tradeMarket->Refresh();
  if (playerShop->node.Active()) playerShop->Refresh();
}

void DealMarketPage::OnSelectTab(int tab) {
  const auto& switches = SwitchManager::Instance();
  const bool isHarbour = tab == 1;
  // The common switch and the market's own both have to be on. Otherwise both contents are hidden
  // and only a tip appears.
  const bool isOpen =
      switches.GetSwitchStates("Deal") && switches.GetSwitchStates(isHarbour ? "SystemMarket" : "PlayerShop");
  tradeMarket->node.SetActive(isOpen && isHarbour);
  playerShop->node.SetActive(isOpen && !isHarbour);
  if (!isOpen) return Tip(T("notopenyield"));
  if (isHarbour)
    tradeMarket->Show(subType);
  else
    playerShop->Show(subType);
}

void PlayerShopTabContent::Show(int subType) {
  if (!subTabs->IsInit())
    subTabs->InitTab({T("MarketSide_Buy"), T("MarketSide_Sell"), T("MarketSide_Display")},
                     {this, &PlayerShopTabContent::OnSelectTab});
  // Sub-types count from 0 and tabs from 1: 2 opens tab 3, 7 is first cut to 2, and -1 opens tab
  // 1.
  subTabs->SwitchTab(std::clamp(subType, 0, 2) + 1);
}

void PlayerShopTabContent::Refresh() {
  if (buyUI->node.Active()) buyUI->Refresh();
  if (sellUI->node.Active()) sellUI->Refresh();
}

void PlayerShopTabContent::OnSelectTab(int tab) {
  const auto side = static_cast<PlayerShopSubType>(tab - 1);
  // Buying and display share one panel, so display first shows it as for buying and then opens the
  // public goods in it.
  buyUI->node.SetActive(side != PlayerShopSubType::Sell);
  sellUI->node.SetActive(side == PlayerShopSubType::Sell);
  if (side == PlayerShopSubType::Sell) return sellUI->Show();
  buyUI->Show();
  if (side == PlayerShopSubType::Public) buyUI->ShowAllPublicityCommoditiyPanel();
}
