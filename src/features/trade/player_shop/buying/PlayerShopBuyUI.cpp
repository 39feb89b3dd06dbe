/*
 * Runs the buying view, where one of four panels is on show: three kinds of search, or the goods
 * themselves. A toggled type decides which panel appears, and a search hands its result to the
 * goods panel through a callback. curItemTypeId holds the toggled type, or -1 for none, and the
 * words about the buying limit depend on it. The number in them comes from TradeNetDataManager,
 * and Refresh asks the server for a new one.
 */
#include "features/trade/player_shop/buying/PlayerShopBuyUI.h"

#include "base/Cells.h"
#include "common/PageShortcuts.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "features/trade/player_shop/TradeNetDataManager.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/Enumerations.h"
#include "queries/TablePlayerDealBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

static Class<PlayerShopBuyUI> playerShopBuyUiEntry{"PlayerShopBuyUI"};

void PlayerShopBuyUI::OnCreate() {
  On(CommonEvent::ON_MONTH_CARD_STATE_CHANGE, &PlayerShopBuyUI::RefreshHelpButton);
  // The message itself isn't read, since TradeNetDataManager hears it first and already holds the
  // new counts.
  On([this](const msg::SCGetPlayerShopBuyCount&) { RefreshBuyCount(); });
  const Callback<void(int)> show{this, &PlayerShopBuyUI::ShowCommodityPanel};
  keywordSearchPage->showResult = show;
  normalSearchPage->showResult = show;
  equipSearchPage->showResult = show;
}

void PlayerShopBuyUI::Show() {
  std::vector<UITradeTabCtrl::Entry> types;
  for (const auto* top : PlayerShopBLLManager::GetTradeTypeBuyPageList()) {
    types.push_back({top, false});
    for (const auto* sub : PlayerShopBLLManager::SubTypesOf(*top)) types.push_back({sub, true});
  }
  buyLimitPanel.SetActive(false);
  tabCtrl->Init(types, {this, &PlayerShopBuyUI::OnTradeTabToggle});
  RefreshHelpButton();
  // The view starts with the keyword search and no type chosen. The goods panel is hidden by this,
  // so the Refresh after it only asks for the count.
  OnSearchButtonClick();
  Refresh();
}

void PlayerShopBuyUI::Refresh() {
  if (commodityPanel->node.Active()) commodityPanel->Refresh();
  Tell(msg::CSGetPlayerShopBuyCount{});
}

void PlayerShopBuyUI::ShowOnly(Component& view) {
  const std::initializer_list<Component*> views{&*keywordSearchPage, &*normalSearchPage, &*equipSearchPage,
                                                &*commodityPanel};
  // Compared by address, so view has to be one of these four or all of them would be hidden.
  for (auto* each : views) each->node.SetActive(each == &view);
}

void PlayerShopBuyUI::ShowCommodityPanel(int itemId) {
  ShowOnly(*commodityPanel);
  commodityPanel->ShowItem(itemId);
}

void PlayerShopBuyUI::OnSearchButtonClick() {
  tabCtrl->SpreadOffAllTabs();
  // Set before RefreshBuyCount, which reads it to choose the words.
  curItemTypeId = -1;
  RefreshBuyCount();
  ShowOnly(*keywordSearchPage);
}

void PlayerShopBuyUI::ShowAllPublicityCommoditiyPanel() {
  tabCtrl->SpreadOffAllTabs();
  curItemTypeId = -1;
  RefreshBuyCount();
  ShowOnly(*commodityPanel);
  commodityPanel->ShowPublicity();
}

void PlayerShopBuyUI::OnTradeTabToggle(const TableTradeType& type) {
  constexpr int watchedGoods = 70000, singleGoods = 90000;  // of the latter each type is one kind of goods
  curItemTypeId = type.itemTypeId;
  RefreshBuyCount();
  if (type.itemTypeId == watchedGoods) {
    ShowOnly(*commodityPanel);
    commodityPanel->ShowWatched();
  } else if (type.belongTybe == singleGoods) {
    const auto goods = TablePlayerDealBlo::GetTablePlayerDealConfigByType(singleGoods, type.itemTypeId);
    // Goes straight to the one item, taking the first row. If there is none, the panel on view
    // stays.
    if (!goods.empty()) ShowCommodityPanel(goods.front()->itemId);
  } else if (type.quipSearchNum < 1) {
    ShowOnly(*normalSearchPage);
    normalSearchPage->Show(type);
  } else {
    // From 1 upwards the number itself picks what the equipment search shows; it isn't given the
    // type.
    ShowOnly(*equipSearchPage);
    equipSearchPage->Show(type.quipSearchNum);
  }
}

void PlayerShopBuyUI::RefreshBuyCount() {
  // Types in this list have no limit, so their words leave out the number of purchases left.
  const auto unlimited = Numbers(TableConfig::PlayerShopBuyUnlimitItemSubType);
  infoLabel = std::ranges::count(unlimited, curItemTypeId) > 0
                  ? T("playershop_buy_limit_tip_free")
                  : T("playershop_buy_limit_tip", TradeNetDataManager::Instance().BuysLeft());
}

void PlayerShopBuyUI::RefreshHelpButton() {
  // Shown only while month cards are switched on and the player has none active; OnCreate has this
  // run again when that changes.
  helpBtn.SetActive(SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_MonthCard) &&
                    !Me().isActiveMonthCard);
}

void PlayerShopBuyUI::OnActiveButtonClick() {
  buyLimitPanel.SetActive(false);
  CommonMethod::OpenMonthCardPage(msg::MonthCardType::TRADE);
}
