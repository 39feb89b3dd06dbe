/*
 * Lets the player choose a number and a price for one thing and send it to the shelf. InitData
 * stores the server's price data and the thing, then sets price and number through the same
 * setters the buttons use, so the total and the tax are always worked out anew. Ordinary goods are
 * priced by an addition to the server's price, precious ones by a price typed in. While the page
 * is open it follows the bag: it closes when the thing is gone and lowers the number when fewer
 * are left. Sell checks and confirms, then PutOnShelf sends the request.
 */
#include "features/trade/player_shop/selling/UISellOnPage.h"

#include "base/Cells.h"
#include "data/Events.h"
#include "data/ships/ShipData.h"
#include "features/trade/player_shop/TradeNetDataManager.h"
#include "features/trade/TradeGoods.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TablePlayerDealBlo.h"
#include "tables/TableTextBlo.h"
#include "tables/TableTradeConfig.h"
#include "ui/boxes/Confirm.h"
#include "ui/widgets/NumberPad.h"

using enum msg::ItemBaseType;

static Class<UIShopOtherGoodsItem> uiShopOtherGoodsItemEntry{"UIShopOtherGoodsItem"};
static Class<UISellOnPage> uiSellOnPageEntry{"UISellOnPage"};

// A ship takes precedence; without one the cell must be set, as it is read unchecked.
int ThingToSell::ItemId() const { return ship ? ship->shipId : cell->cellInfo->itemId; }
int ThingToSell::ItemType() const { return ship ? int{SHIP} : cell->cellInfo->itemType; }

void UIShopOtherGoodsItem::InitData(const msg::OthersSellItemInfo& offer) {
  icon->Refresh(msg::ItemBase{.id = offer.itemId, .type = offer.itemType}, offer.itemNum, true);
  nameTxt = trade_goods::NameOf(offer.itemId, offer.itemType);
  money = int{offer.price};
}

void UISellOnPage::OnCreate() { On(CommonEvent::BagUpdateContainer, &UISellOnPage::FollowThing); }

// It may be used or sold elsewhere meanwhile. On its way to the shelf it leaves the bag, too.
void UISellOnPage::FollowThing() {
  // A ship has no bag cell, so bag changes do not concern it.
  if (thing.ship || !toShelf.Done()) return;
  if (held.Cell() != thing.cell) return node.SetActive(false);
  ShowThing();
  // Clamps the number again to what is left: with 8 chosen and only 5 remaining it becomes 5.
  SetNum(curNum);
}

void UISellOnPage::InitData(const msg::SCOtherPlayerSellItem& data, ThingToSell sold) {
  mData = data;
  thing = std::move(sold);
  // Reads thing.cell and not sold.cell, which the move above has emptied.
  held = HeldItem(thing.cell);
  node.SetActive(true);
  ShowThing();
  ShowOtherOffers();

  // With one piece there is no number to choose. Equipment counts as single however many the cell
  // holds, just as in SetNum.
  const bool isSingle = thing.Count() < 2 || thing.ItemType() == EQUIPMENT;
  for (auto* button : {&addBtn, &subBtn, &numPadBtn}) button->SetActive(!isSingle);
  for (auto* button : {&addPriceBtn, &subPriceBtn}) button->SetActive(!thing.IsPrecious());
  recommdText.SetActive(!thing.IsPrecious());
  preciousBtn.SetActive(thing.IsPrecious());
  // Set before the price, because the price setters multiply by it and would otherwise use the
  // number of the previous thing.
  curNum = 1;
  if (thing.IsPrecious())
    SetPreciousPrice(-1);
  else
    SetPriceAddition(0);
  // Clamps, sets the state of the number buttons and renews the total now that the price is known.
  SetNum(1);

  const auto& shop = TradeNetDataManager::Instance().shopInfo;
  // size() is unsigned; the cast keeps the subtraction signed.
  shopBagLeftNum = shop.curCellNum - static_cast<int>(shop.itemList.size());
}

void UISellOnPage::ShowThing() {
  const int id = thing.ItemId(), type = thing.ItemType();
  // A ship has no bag item to draw, so its icon is built from id and type alone, without a count.
  if (thing.cell)
    trade_goods::ShowIn(*icon, thing.cell->item, type, thing.cell->Count);
  else
    icon->Refresh(msg::ItemBase{.id = id, .type = type}, CommonIcon::NoCount, false);
  const int level = trade_goods::LevelOf(id, type);
  nameText = trade_goods::NameOf(id, type);
  levelText.SetActive(level > 0);
  levelText = T("Level_Num", level);
  descText = trade_goods::DescriptionOf(id, type);
}

void UISellOnPage::ShowOtherOffers() {
  otherOffer.Show(mData.itemList, [](UIShopOtherGoodsItem& item, const auto& offer) { item.InitData(*offer); });
  noOffers.SetActive(mData.itemList.empty());
}

// --- how many

void UISellOnPage::SetNum(int64_t count) {
  const int most = thing.ItemType() == EQUIPMENT ? 1 : thing.Count();
  // The inner max keeps the bounds in order if nothing is left, as std::clamp requires low <=
  // high. With 5 in the cell, 12 becomes 5 and 0 becomes 1.
  curNum = std::clamp<int64_t>(count, 1, std::max(1, most));
  numLabel = curNum;
  subBtn->SetInteractable(curNum > 1);
  addBtn->SetInteractable(curNum < most);
  UpdateTotalPriceData();
}

void UISellOnPage::OnNumPadBtn() {
  NumberPad::Open(*this,
                  {.most = thing.Count(), .least = 1, .first = curNum, .changed = {this, &UISellOnPage::SetNum}});
}

// --- at what price

void UISellOnPage::SetPriceAddition(int64_t addition) {
  constexpr int64_t whole = 10'000;
  // minLimit is given as a positive distance downwards, hence the sign: 2,000 allows 20% below the
  // server's price. A negative limit counts as 0, so the range always includes no addition.
  const int64_t lowest = -std::max<int64_t>(0, mData.minLimit), highest = std::max<int64_t>(0, mData.maxLimit);
  priceAddition = static_cast<int>(std::clamp(addition, lowest, highest));
  // Multiplies first, then divides, so only the result is rounded down: a price of 500 with an
  // addition of 1,500 gives 500 * 11,500 / 10,000 = 575.
  curPrice = int64_t{mData.price} * (whole + priceAddition) / whole;
  priceLabel = curPrice;
  defaultText = "";
  // The sign is written separately because the number is formatted from its absolute value: -1,500
  // shows as "-15%".
  const char* sign = priceAddition > 0 ? "+" : priceAddition < 0 ? "-" : "";
  recommdText = T("PlayerShopItemPriceTips", fmt::format("{}{:g}%", sign, std::abs(priceAddition) / 100.0));
  recommdText->SetColor(priceAddition > 0 ? Color{0.5f, 0, 0.1f} : Color{0, 0.5f, 0.1f});
  UpdateTotalPriceData();
}

void UISellOnPage::SetPreciousPrice(int64_t price) {
  // A negative price means none chosen yet. The label is then empty and the hint with the server's
  // price stands in its place.
  curPrice = price;
  priceLabel = price < 0 ? "" : std::to_string(price);
  defaultText = price < 0 ? T("PlayerShopItemSellLowestPrice", int{mData.price}) : "";
  UpdateTotalPriceData();
}

// Each bound is a list of "level,price"; shops go by the first.
static std::pair<int64_t, int64_t> LimitsOfPrecious(int itemId) {
  // Returns the second number of the first entry, so {1, 500} gives 500. An empty list or an entry
  // without exactly two numbers gives 0.
  const auto first = [](const auto& cells) {
    const auto entry = cells.empty() ? std::vector<int>() : Numbers(cells.front());
    return entry.size() == 2 ? entry[1] : 0;
  };
  const auto* row = TablePlayerDealBlo::GetTablePlayerDealConfig(itemId);
  return row ? std::pair<int64_t, int64_t>(first(row->defaultPrice), first(row->maxPrice))
             : std::pair<int64_t, int64_t>();
}

void UISellOnPage::OnPresousBtn() {
  // Without a table row both bounds are 0. The pad starts from 0 when no price is set, since
  // curPrice is then -1.
  const auto limits = LimitsOfPrecious(mData.itemId);
  NumberPad::Open(*this, {.most = limits.second,
                          .least = limits.first,
                          .first = std::max<int64_t>(curPrice, 0),
                          .changed = {this, &UISellOnPage::SetPreciousPrice}});
}

void UISellOnPage::UpdateTotalPriceData() {
  constexpr int whole = 10'000;
  // Hides the -1 of an unset price: 3 pieces would otherwise total -3.
  const int64_t total = std::max<int64_t>(0, curNum * curPrice);
  totalPrice = total;
  // The fee is in ten-thousandths and capped at the whole, so the tax cannot exceed the total. A
  // total of 1,250 at a fee of 300 gives 37, rounded down.
  taxPrice = total * std::min<int>(TableTradeConfig::PlayerShopSellFee, whole) / whole;
}

// --- to the shelf

Routine UISellOnPage::Sell() {
  if (thing.IsPrecious() && curPrice < 0) co_return Tip(T("PlayerShopItemSellLowestPrice", int{mData.price}));
  const bool isDisplayedFirst = thing.IsPrecious() && thing.ItemType() != EQUIPMENT_STATIC;
  if (isDisplayedFirst &&
      !co_await Confirm({.title = T("Reminder"),
                         .content = T("trade_precious_tip", int{TableTradeConfig::PlayerShopPublicityTime}),
                         .boxType = BoxType::TwoButtom}))
    co_return;
  // Kept so that FollowThing can tell a sale under way. Only the request counts: while the
  // confirmation is still open, a thing that leaves the bag closes the page.
  toShelf = Run(PutOnShelf());
}

Routine UISellOnPage::PutOnShelf() {
  // priceAdd has two meanings: the full price of one piece for precious goods, the addition in
  // ten-thousandths for others. A ship is named by its own guid and a cell index of -1, a bag
  // thing by its cell and item guid.
  const bool isOnSale = static_cast<bool>(
      co_await Ask(msg::CSSellItem{.itemId = mData.itemId,
                                   .itemNum = static_cast<int>(curNum),
                                   .priceAdd = thing.IsPrecious() ? static_cast<int>(curPrice) : priceAddition,
                                   .cellIndex = thing.cell ? thing.cell->Index : -1,
                                   .itemType = thing.ItemType(),
                                   .guid = thing.ship ? thing.ship->guid : int64_t{thing.cell->item->itemGuid}}));
  if (!isOnSale) co_return;
  node.SetActive(false);
  Tip(T("PlayerShopItemSellSuccess"));
}
