/*
 * Runs the selling side: it asks the server for the player's shop and shows either the form for
 * founding one or the shelves. Both read the shop from TradeNetDataManager through MyShop and not
 * from the reply, so that shared data must be up to date when a handler runs. On the shelves,
 * messages about cells and goods lead back to InitPage, which draws everything anew. Goods at the
 * left go through PriceIt to the panel that puts them on sale.
 */
#include "features/trade/player_shop/selling/PlayerShopSellUI.h"

#include "base/Cells.h"
#include "common/Purchase.h"
#include "common/ShopDataMethod.h"
#include "data/common/Texts.h"
#include "data/Events.h"
#include "data/items/BagData.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerRoleData.h"
#include "data/ships/ShipData.h"
#include "features/trade/Events.h"
#include "features/trade/player_shop/TradeNetDataManager.h"
#include "features/trade/TradeGoods.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "tables/TableTradeConfig.h"
#include "ui/boxes/Confirm.h"

using enum msg::ItemBaseType;

static Class<UIShopItemIcon> uiShopItemIconEntry{"UIShopItemIcon"};
static Class<UICommodityItem> uiCommodityItemEntry{"UICommodityItem"};
static Class<UICreateShopPage> uiCreateShopPageEntry{"UICreateShopPage"};
static Class<UIShopSellPage> uiShopSellPageEntry{"UIShopSellPage"};
static Class<PlayerShopSellUI> playerShopSellUiEntry{"PlayerShopSellUI"};

static const msg::PlayerShopInfo& MyShop() { return TradeNetDataManager::Instance().shopInfo; }

void PlayerShopSellUI::OnCreate() {
  On([this](const msg::SCGetShopInfo&) { ShowShop(); });
  On([this](const msg::SCSetUpShop&) {
    Tip(T("PlayerShopCreateSuccess"));
    ShowShop();
  });
}

// Both pages stay hidden until the answer to Refresh tells which one fits, so the wrong one is
// never seen first.
void PlayerShopSellUI::Show() {
  createPage->node.SetActive(false);
  sellPage->node.SetActive(false);
  Refresh();
}

void PlayerShopSellUI::Refresh() { Ask(msg::CSGetShopInfo{}); }

void PlayerShopSellUI::ShowShop() {
  createPage->node.SetActive(!MyShop().isOpened);
  sellPage->node.SetActive(MyShop().isOpened);
  if (MyShop().isOpened)
    sellPage->InitPage();
  else
    createPage->Show();
}

// --- founding a shop

void UICreateShopPage::Show() {
  const int cost = TableTradeConfig::PlayerShopCreateCost;
  costCoin = cost;
  costCoin->SetColor(
      CommonMethod::HexToColor(Coins().GetGold() >= cost ? "482B0DFF" : ShopDataMethod::GetGoldNotEnoughColor()));
  curOwnCoin = Coins().GetGold();
  ShopDataMethod::CreateTipWhenNeeded(coinTip, COIN3, cost, -180, -48, costCoin->node);
  levelDesTxt = T("PlayDealinfo_2", int{TableTradeConfig::PlayerShopCreateLevel});
  changeNameCostDesTxt = T("PlayDealinfo_10", int{TableTradeConfig::PlayerShopChangeNameCost});
  maintainDesTxt = T("PlayDealinfo_12", int{TableTradeConfig::PlayerShopTakeoutDay});
}

void UICreateShopPage::OnSetUpShop() {
  // The name is trimmed before it is judged, so the text that is checked is exactly the text that
  // is sent.
  const std::string name(text::Trim(nameTxt->GetText()));
  if (TradeNetDataManager::JudgeShopName(name, true)) Ask(msg::CSSetUpShop{name});
}

// --- the shelves

void UIShopItemIcon::InitData(ThingToSell sold, Callback<void(const ThingToSell&)> act) {
  // From here on only the member may be read, as the parameter has been moved from.
  thing = std::move(sold);
  icon->Refresh(msg::ItemBase{.id = thing.ItemId(), .type = thing.ItemType()},
                thing.cell ? thing.Count() : CommonIcon::NoCount, true);
  // The click hands over the member and not a captured copy, so it reports what the icon holds at
  // that moment.
  icon->ClickItemFunc = [this, act = std::move(act)] { act(thing); };
}

void UICommodityItem::InitData(const msg::Ref<msg::PlayerShopItem>& goods) {
  // The position is the state of the goods: 1 is selling, 2 in checking, 3 not selling. State 0
  // and values outside the table show no text.
  constexpr const char* states[] = {"", "PlayerShopGoodSelling", "PlayerShopGoodInChecking", "PlayerShopGoodNoSelling"};
  // Stores the new goods and compares them with the former ones in one step. InitPage runs after
  // many messages, and goods that are the same must not start their countdown again from the old
  // time left.
  const bool isNews = std::exchange(mData, goods) != goods;
  icon->Refresh(msg::ItemBase{.id = goods->item->itemId, .type = goods->type}, goods->itemCount, false, true);
  nameTxt = trade_goods::NameOf(goods->item->itemId, goods->type);
  moneyTxt = int{goods->itemPrice};
  watchersTxt.SetActive(goods->attentionCount > 0);
  watchersTxt = int{goods->attentionCount};
  const char* state = At(states, int{goods->state});
  sellingGoodsTxt = state && *state ? T(state) : "";
  if (!isNews) return;  // its time runs already
  const int64_t left = goods->publicityLeftTimes;
  timeTxt.SetActive(left > 0);
  if (left > 0)
    timeTxt->CountTo(ServerTimerTool::CurrentUTCJavaTime() + left, {}, [this] { timeTxt.SetActive(false); });
}

void UIShopSellPage::OnCreate() {
  On([this](const msg::SCUnlockShopPostion&) { InitPage(); });
  On([this](const msg::SCSellItem&) { InitPage(); });
  On([this](const msg::SCTakeOutSellItem&) { InitPage(); });
  On([this](const msg::SCPlayShopCommodityReset&) { InitPage(); });
  // A change in the bag touches only what can be sold, so the shelves are not drawn again.
  On(CommonEvent::BagUpdateContainer, &UIShopSellPage::ShowThings);
  On(CommonEvent::ON_PlayerShop_NameChanged, [this](const std::string& name) { shopName = name; });
  // The panels start closed, whatever state the layout left them in.
  for (Node* panel : {&sellOnPage->node, &sellDownPage->node, &shopInfoPage->node, &dealPage->node})
    panel->SetActive(false);
}

void UIShopSellPage::InitPage() {
  const auto& shop = MyShop();
  shopName = shop.shopName;
  ShowThings();
  // Offers that are sold out get no row, yet they remain in itemList and still count as taking up
  // a cell below.
  const auto unsold = All(shop.itemList, [](const msg::PlayerShopItem& goods) { return goods.itemCount > 0; });
  sellClone.Show(unsold, [this](UICommodityItem& item, const auto& goods) {
    item.onClick = {this, &UIShopSellPage::OnHaveSellingGoodsClick};
    item.InitData(goods);
  });
  constexpr int64_t mostShown = 100;  // more than any shop has
  // Computed with signed numbers, because more goods than cells would wrap around in an unsigned
  // type. 8 cells with 5 goods give 3 empty ones; 2 cells with 3 goods give -1, which becomes 0.
  // The vector's values mean nothing, only its length does.
  const int64_t empty = int64_t{shop.curCellNum} - static_cast<int64_t>(shop.itemList.size());
  noSellClone.Show(std::vector<int>(static_cast<size_t>(std::clamp<int64_t>(empty, 0, mostShown))),
                   [](Component&, int) {});
  OnCellChanged();
}

void UIShopSellPage::ShowThings() {
  // Each entry carries either a cell of the bag or a ship, and UIShopItemIcon tells them apart by
  // whether cell is set.
  std::vector<ThingToSell> things;
  for (const auto& cell : Bag().GetPlayerShopCanSellItems()) things.push_back({.cell = cell});
  for (const auto& ship : Role().GetCanSellAllShip()) things.push_back({.ship = ship});
  nothingToSell.SetActive(things.empty());
  leftItem.Show(things, [this](UIShopItemIcon& item, const auto& thing) {
    item.InitData(thing, {this, &UIShopSellPage::OnSellOnItemClick});
  });
}

void UIShopSellPage::OnCellChanged() {
  const auto& shop = MyShop();
  const auto prices = Cells<int, int64_t>(TableTradeConfig::PlayerShopAddCellCost);
  sellNumInfo = fmt::format("{}/{}", shop.itemList.size(), int{shop.curCellNum});
  // The last row names the highest cell that can be bought, so the button goes once the shop has
  // that many. This needs the rows in rising order; the test for an empty table comes first
  // because back() needs an element.
  unlockCell.SetActive(prices.empty() || shop.curCellNum < std::get<0>(prices.back()));
  for (const auto& [cell, price] : prices) {
    // Prices are listed by the number of the cell to be gained: a shop with 5 cells takes the
    // price in the row for cell 6. Without such a row the former price stays.
    if (cell - 1 != shop.curCellNum) continue;
    curCellUnlockMoney = price;
    unlockCellMoneyText = price;
  }
}

// Asks for consent, then for payment, and sends the request only after both. The new cell and the
// next price appear when the reply runs InitPage.
Routine UIShopSellPage::Unlock() {
  if (!co_await Confirm({.title = T("PlayerShopUnlockCellTitleTips"),
                         .content = T("PlayerShopUnlockCellTips", curCellUnlockMoney),
                         .destorySame = true,
                         .boxType = BoxType::TwoButtom}))
    co_return;
  if (co_await Pay(COIN2, curCellUnlockMoney)) Ask(msg::CSUnlockShopPostion{});
}

// The thing is taken by value, since the coroutine goes on after its caller has returned and a
// reference could be dangling by then. The panel gets its data only once the prices are there;
// without a reply nothing happens.
Routine UIShopSellPage::PriceIt(ThingToSell thing) {
  if (const auto prices = co_await Ask(msg::CSOtherPlayerSellItem{thing.ItemId()}))
    sellOnPage->InitData(*prices, thing);
}
