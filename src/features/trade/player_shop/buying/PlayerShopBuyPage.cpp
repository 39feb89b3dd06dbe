#include "features/trade/player_shop/buying/PlayerShopBuyPage.h"

#include "base/Cells.h"
#include "common/PageShortcuts.h"
#include "data/player/PlayerData.h"
#include "features/trade/player_shop/TradeNetDataManager.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/Enumerations.h"
#include "queries/TablePlayerDealBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

static PageClass<PlayerShopBuyPage> playerShopBuyPageEntry{"PlayerShopBuyPage", FullPage};

void PlayerShopBuyPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_MONTH_CARD_STATE_CHANGE, &PlayerShopBuyPage::RefreshHelpButton);
  On([this](const msg::SCGetPlayerShopBuyCount&) { RefreshBuyCount(); });
  const Callback<void(int)> show{this, &PlayerShopBuyPage::ShowCommodityPanel};
  keywordSearchPage->showResult = show;
  normalSearchPage->showResult = show;
  equipSearchPage->showResult = show;
  buyLimitPanel.SetActive(false);
  tabCtrl->Init({this, &PlayerShopBuyPage::OnTradeTabToggle});
  RefreshHelpButton();
  OnSearchButtonClick();
  Tell(msg::CSGetPlayerShopBuyCount{});
}

void PlayerShopBuyPage::ShowOnly(Component& view) {
  const std::initializer_list<Component*> views{&*keywordSearchPage, &*normalSearchPage, &*equipSearchPage,
                                                &*commodityPanel};
  for (auto* each : views) each->node.SetActive(each == &view);
}

void PlayerShopBuyPage::ShowCommodityPanel(int itemId) {
  ShowOnly(*commodityPanel);
  commodityPanel->ShowItem(itemId);
}

void PlayerShopBuyPage::OnSearchButtonClick() {
  tabCtrl->SpreadOffAllTabs();
  curItemTypeId = -1;
  RefreshBuyCount();
  ShowOnly(*keywordSearchPage);
}

void PlayerShopBuyPage::ShowAllPublicityCommoditiyPanel() {
  tabCtrl->SpreadOffAllTabs();
  curItemTypeId = -1;
  RefreshBuyCount();
  ShowOnly(*commodityPanel);
  commodityPanel->ShowPublicity();
}

void PlayerShopBuyPage::OnTradeTabToggle(const TableTradeType& type) {
  constexpr int watchedGoods = 70000, singleGoods = 90000;  // of the latter each type is one kind of goods
  curItemTypeId = type.itemTypeId;
  RefreshBuyCount();
  if (type.itemTypeId == watchedGoods) {
    ShowOnly(*commodityPanel);
    commodityPanel->ShowWatched();
  } else if (type.belongTybe == singleGoods) {
    const auto goods = TablePlayerDealBlo::GetTablePlayerDealConfigByType(singleGoods, type.itemTypeId);
    if (!goods.empty()) ShowCommodityPanel(goods.front()->itemId);
  } else if (type.quipSearchNum < 1) {
    ShowOnly(*normalSearchPage);
    normalSearchPage->Show(type);
  } else {
    ShowOnly(*equipSearchPage);
    equipSearchPage->Show(type.quipSearchNum);
  }
}

void PlayerShopBuyPage::RefreshBuyCount() {
  const auto unlimited = Numbers(TableConfig::PlayerShopBuyUnlimitItemSubType);
  infoLabel = std::ranges::count(unlimited, curItemTypeId) > 0
                  ? T("playershop_buy_limit_tip_free")
                  : T("playershop_buy_limit_tip", TradeNetDataManager::Instance().BuysLeft());
}

void PlayerShopBuyPage::RefreshHelpButton() {
  helpBtn.SetActive(SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_MonthCard) &&
                    !Me().isActiveMonthCard);
}

void PlayerShopBuyPage::OnActiveButtonClick() {
  buyLimitPanel.SetActive(false);
  CommonMethod::OpenMonthCardPage(msg::MonthCardType::TRADE);
}
