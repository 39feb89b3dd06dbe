/*
 * Lets the player buy from and sell to the harbour's market. Opening or refreshing it asks the
 * server for the whole list, stores that in TradeMarketData, and only then lets a side draw itself
 * from there. The buying side goes from a toggled type to its goods and then to one chosen cell.
 * The selling side goes from what the player may give away to one item, whose price is asked for
 * anew before its details appear. Purchases and sales go to the server, and the replies bring the
 * messages and redraw the lists.
 */
#include "features/trade/market/TradeMarketTab.h"

#include "common/Purchase.h"
#include "data/common/Currencies.h"
#include "data/player/PlayerCoinData.h"
#include "features/trade/TradeGoods.h"
#include "network/Talk.h"
#include "queries/TableItemBlo.h"
#include "queries/TextWithValue.h"
#include "tables/TableTradeConfig.h"
#include "ui/boxes/Confirm.h"

static Class<TradeMarketPriceChange> tradeMarketPriceChangeEntry{"TradeMarketPriceChange"};
static Class<TradeMarketBuyShopItem> tradeMarketBuyShopItemEntry{"TradeMarketBuyShopItem"};
static Class<TradeMarketBuyTab> tradeMarketBuyTabEntry{"TradeMarketBuyTab"};
static Class<TradeMarketSellShopItem> tradeMarketSellShopItemEntry{"TradeMarketSellShopItem"};
static Class<TradeMarketSellTab> tradeMarketSellTabEntry{"TradeMarketSellTab"};
static Class<TradeMarketTab> tradeMarketTabEntry{"TradeMarketTab"};

static TradeMarketData& Market() { return TradeMarketData::Instance(); }
static int64_t MyMoney() { return Coins().GetCoinValue(TableTradeConfig::SystemMarketCurrency); }
static std::string CurrencyIcon() {
  return std::string(CommonMethod::GetCoinUIIcon(TableTradeConfig::SystemMarketCurrency, 0));
}
static std::string ItemNameOf(int itemId) { return trade_goods::NameOf(itemId, msg::ItemBaseType::ITEM); }

void TradeMarketPriceChange::Show(const msg::MarketItemInfo& item) {
  // A price of 120 against a usual 100 gives 0.2, shown as "20.00%"; a price of 80 gives -0.2 and
  // the same words, as the sign is dropped. A usual price of 0 or less counts as no change, which
  // also avoids dividing by zero.
  const double change = item.defaultPrice > 0 ? static_cast<double>(int{item.price}) / int{item.defaultPrice} - 1 : 0;
  const std::string words = fmt::format("{:.2f}%", std::abs(change) * 100);
  riseNum.SetActive(change > 0);
  declineNum.SetActive(change < 0);
  equalNum.SetActive(change == 0);
  riseNum = words;
  declineNum = words;
  equalNum = words;
}

// --- buying

void TradeMarketBuyShopItem::Init(const msg::Ref<msg::MarketItemInfo>& item) {
  data = item;
  icon->Refresh(msg::ItemBase{.id = item->itemDictId, .type = msg::ItemBaseType::ITEM}, CommonIcon::NoCount, true);
  itemName = ItemNameOf(item->itemDictId);
  // A negative limitNum means there is no limit, so the text stays empty; exactly 0 means sold out
  // and turns on the mark below.
  limitText = item->limitNum < 0 ? "" : TextWithValue("shop_limit", int{item->limitNum});
  price = int{item->price};
  currencyIcon = CurrencyIcon();
  change->Show(*item);
  soldOut.SetActive(item->limitNum == 0);
  NeedObj.SetActive(TradeMarketData::GetShopIsTaskNeed(*item));
}

void TradeMarketBuyTab::OnCreate() {
  types->foldsAgain = true;
  // The reply isn't looked at, so a purchase that failed redraws the goods as well.
  On([this](const msg::SCBuyMarketItem&) { Refresh(); });
}

void TradeMarketBuyTab::Refresh() {
  ShowNeeds();
  RefreshSV();
}

// A type is marked as soon as one of its goods is needed for a task.
void TradeMarketBuyTab::ShowNeeds() {
  types->ShowNeeds([](const TableTradeType& each) {
    return std::ranges::any_of(Market().ItemsOf(each),
                               [](const auto& item) { return TradeMarketData::GetShopIsTaskNeed(*item); });
  });
}

void TradeMarketBuyTab::Show() {
  // One flat list in which each type at the top is followed directly by those below it; the flag
  // is true for the latter.
  std::vector<UITradeTabCtrl::Entry> entries;
  for (const auto* top : Market().Types()) {
    entries.push_back({top, false});
    for (const auto* sub : Market().SubTypesOf(*top)) entries.push_back({sub, true});
  }
  currencyIcon = CurrencyIcon();
  // Forgets the type of the last visit, so that with no entries the list comes out empty instead
  // of showing old goods.
  type = nullptr;
  types->Init(entries, [this](const TableTradeType& toggled) {
    type = &toggled;
    // Cleared before the redraw, or RefreshSV would look for the old choice among the goods of the
    // new type.
    chosen = {};
    RefreshSV();
  });
  ShowNeeds();
  types->SelectFirst();
  // Without entries there is nothing to toggle, so the callback above can't do the redraw.
  if (entries.empty()) RefreshSV();
}

void TradeMarketBuyTab::RefreshSV() {
  // The id is noted before the cells are filled again, because afterwards the chosen cell may show
  // other goods. 0 stands for no choice.
  const int before = chosen ? int{chosen->data->itemDictId} : 0;
  const auto goods = type ? Market().ItemsOf(*type) : TradeMarketData::Items();
  cells.clear();
  chosen = {};
  shopItem.Show(goods, [this](TradeMarketBuyShopItem& cell, const auto& item) {
    cell.Init(item);
    cell.SetSelect(false);
    cell.callback = {this, &TradeMarketBuyTab::OnSelectShopItem};
    cells.emplace_back(&cell);
  });
  noGoods.SetActive(goods.empty());
  BuyBtn->SetInteractable(!goods.empty());
  // With 7 chosen among 5, 7 and 9, a redraw chooses 7 again; if 7 is gone, the first cell is
  // chosen instead.
  const auto same = Find(cells, [=](const auto& cell) { return cell.data->itemDictId == before; });
  if (same)
    OnSelectShopItem(*same);
  else if (!cells.empty())
    OnSelectShopItem(*cells.front());
  // Choosing a cell does this too, but with no cells nothing is chosen and the count still has to
  // go to 0.
  RefreshHave();
}

void TradeMarketBuyTab::OnSelectShopItem(TradeMarketBuyShopItem& item) {
  // The old mark goes before the new one is set, so choosing the same cell twice leaves it marked.
  if (chosen) chosen->SetSelect(false);
  chosen = &item;
  item.SetSelect(true);
  RefreshHave();
}

void TradeMarketBuyTab::RefreshHave() {
  // Bound pieces count here as well, unlike on the selling side.
  const int64_t count = chosen ? TradeMarketData::OwnedCount(chosen->data->itemDictId, false) : 0;
  itemHave = T("HaveItemNum", fmt::format("<color=#FF6600FF>{}</color>", count));
  goldHave = MyMoney();
}

// Diamonds may cover what is missing.
Routine TradeMarketBuyTab::Buy() {
  if (!chosen) co_return;
  // Keeps its own reference, because chosen may change during the waits below; the purchase stays
  // with the goods that were chosen at the click.
  const auto item = chosen->data;
  if (!co_await Pay(TableTradeConfig::SystemMarketCurrency, item->price)) co_return;
  // Read before the request, since afterwards the money may already be reduced and the split in
  // the message would be wrong.
  const int64_t before = MyMoney();
  const auto reply = co_await Ask(msg::CSBuyMarketItem{item->itemDictId});
  if (!reply || !reply->success) co_return;
  const std::string name = ItemNameOf(item->itemDictId);
  // With 300 in hand and a cost of 500, the message names 300 and the missing 200; with 500 or
  // more it names the cost alone.
  Tip(before < reply->cost ? T("TRADEMARKET_BUY_WITH_DIMOND_SUCCESS", before, reply->cost - before, name)
                           : T("TRADEMARKET_BUY_SUCCESS", int{reply->cost}, name));
  RefreshHave();
}

// --- selling

void TradeMarketSellShopItem::Init(const msg::MarketItemInfo& item, Callback<void()> clicked) {
  // Shows only the unbound pieces, the same count that limits how many can be sold.
  icon->Refresh(msg::ItemBase{.id = item.itemDictId, .type = msg::ItemBaseType::ITEM},
                TradeMarketData::OwnedCount(item.itemDictId, true), true);
  icon->ClickItemFunc = std::move(clicked);
}

void TradeMarketSellTab::OnCreate() {
  On([this](const msg::SCSellMarketItem& reply) {
    if (reply.success && reply.item) {
      // The tax rate is in ten-thousandths. Were it 500, a sale for 1,000 would be taxed 50 and
      // leave 950. Fractions are dropped, so a sale for 19 would be taxed 0.
      constexpr int64_t whole = 10'000;
      const int64_t tax = reply.cost * int64_t{TableTradeConfig::MarketTax} / whole;
      Tip(T("TRADEMARKET_SELL_SUCCESS", int{reply.num}, ItemNameOf(reply.item->itemDictId), reply.cost - tax, tax));
    }
    // The message above appears even when this tab is out of sight; only the redraw is skipped.
    if (!node.ActiveInTree()) return;
    // Emptying the details first makes the next item count as a new one, so the number to sell
    // starts from 1 again after a sale.
    ShowGoods({});
    Refresh();
  });
}

void TradeMarketSellTab::Show() {
  // Forgets the earlier choice, so that the first of the goods is chosen.
  curItem = 0;
  Refresh();
}

void TradeMarketSellTab::Refresh() {
  const auto goods = Market().GetSellItemList();
  cells.clear();
  sellItem.Show(goods, [this](TradeMarketSellShopItem& cell, const auto& item) {
    // The callback keeps the id by value, as the item reference doesn't last beyond this call.
    const int id = item->itemDictId;
    cell.Init(*item, [this, id] { OnSelectItem(id); });
    cells.emplace_back(id, &cell);
  });
  priceIcon = CurrencyIcon();
  haveIcon = CurrencyIcon();
  HaveDimondNum = MyMoney();
  NoGoodsObj.SetActive(goods.empty());
  // An item that the player still has stays chosen. Otherwise the details are emptied first, and
  // the first cell, if there is one, takes over.
  const bool stillHas = std::ranges::any_of(cells, [this](const auto& cell) { return cell.first == curItem; });
  if (!stillHas) ShowGoods({});
  if (!cells.empty()) OnSelectItem(stillHas ? curItem : cells.front().first);
}

void TradeMarketSellTab::OnSelectItem(int itemId) {
  // Set before the price is asked for, because AskForPrice compares with it when the reply comes.
  // Until then the details stay as they were.
  curItem = itemId;
  for (const auto& [id, cell] : cells)
    if (cell) cell->SetSelect(id == itemId);
  Run(AskForPrice(itemId));
}

Routine TradeMarketSellTab::AskForPrice(int itemId) {
  const auto reply = co_await Ask(msg::CSGetMarketList{itemId});
  const auto item = reply ? Find(reply->items, &msg::MarketItemInfo::itemDictId, itemId) : nullptr;
  if (!item) co_return;
  // The new price is stored even if the player has moved on. After a click on 5 and then on 7, the
  // reply for 5 updates the market but not the details.
  Market().UpdateItem(item);
  if (itemId == curItem) ShowGoods(item);
}

void TradeMarketSellTab::ShowGoods(const msg::Ref<msg::MarketItemInfo>& item) {
  // Compared before data is replaced. The same item keeps the number the player had set, while
  // another one starts from 1.
  const bool isSame = data && item && data->itemDictId == item->itemDictId;
  data = item;
  RightPart.SetActive(static_cast<bool>(item));
  if (!item) return;
  ItemName = ItemNameOf(item->itemDictId);
  Content = trade_goods::DescriptionOf(item->itemDictId, msg::ItemBaseType::ITEM);
  change->Show(*item);
  // Has to come before SetCount, which limits the number by it.
  haveNum = TradeMarketData::OwnedCount(item->itemDictId, true);
  SetCount(isSame ? curCount : 1);
}

void TradeMarketSellTab::SetCount(int64_t count) {
  if (!data) return;
  // With 5 in hand, 6 becomes 5 and 0 becomes 1. The inner max keeps the upper bound from falling
  // below the lower one, which clamp doesn't allow; with none in hand the count is 1 and both
  // buttons are off.
  curCount = std::clamp<int64_t>(count, 1, std::max<int64_t>(haveNum, 1));
  TotalNum = curCount;
  // This is the price before tax; the tax appears only in the message after the sale.
  TotalPrice = curCount * data->price;
  PlusBtn->SetInteractable(curCount < haveNum);
  MinusBtn->SetInteractable(curCount > 1);
}

void TradeMarketSellTab::OnSellItem() {
  if (!data) return;
  // Taken from the details on show and not from curItem, which may already name an item whose
  // price is still on its way. The reply is dealt with by the handler set in OnCreate.
  const int id = data->itemDictId;
  Ask(msg::CSSellMarketItem{msg::ItemBase{.id = id,
                                          .type = FieldOr(TableItemBlo::GetTableItem(id), &TableItem::itemType, 0),
                                          .num = static_cast<int>(curCount),
                                          .guid = id,
                                          .bind = false}});
}

// --- the market

void TradeMarketTab::Show(int side) {
  // The tabs are set up once; later calls only switch between them.
  if (!sides->IsInit())
    sides->InitTab({T("MarketSide_Buy"), T("MarketSide_Sell")}, {this, &TradeMarketTab::OnSelectTab});
  // Both sides stay hidden until the list has come, and remain so if there is no reply.
  buyTab->node.SetActive(false);
  sellTab->node.SetActive(false);
  // Sides count from 0 and tabs from 1, so Selling, which is 1, becomes tab 2.
  Run(Fetch([this, side] { sides->SwitchTab(side + 1); }));
}

void TradeMarketTab::Refresh() {
  Run(Fetch([this] {
    // Asked when the reply is in, so the side refreshed is the one on view by then.
    if (buyTab->node.Active()) buyTab->Refresh();
    if (sellTab->node.Active()) sellTab->Refresh();
  }));
}

Routine TradeMarketTab::Fetch(Callback<void()> show) {
  const auto reply = co_await Ask(msg::CSGetMarketList{});
  if (!reply) co_return;
  // Stored before show runs, because both sides read their goods from there. Without a reply the
  // old list stays and show isn't called.
  Market().InitData(reply->items);
  show();
}

// Showing a side starts it anew, with its earlier choice forgotten.
void TradeMarketTab::OnSelectTab(int tab) {
  buyTab->node.SetActive(tab == 1);
  sellTab->node.SetActive(tab == 2);
  if (tab == 1) buyTab->Show();
  if (tab == 2) sellTab->Show();
}
