/*
 * Fills one page of player offers, keeps one of them chosen and lets the player watch or buy it.
 * Show picks the kind of list and sends a request through AskForPage; the answer comes back later
 * to the handlers set in OnCreate, and OnReceiveCommdityItemData rebuilds the rows from it.
 * Whatever changes curItem or its goods ends in RefreshBottomButtons, so the buttons fit the
 * choice. A purchase runs in UIBuyGoodTip, and the message that answers it makes the list ask for
 * its current page again.
 */
#include "features/trade/player_shop/buying/PlayerShopCommodityUI.h"

#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "features/trade/TradeGoods.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<PlayerShopCommodityItem> playerShopCommodityItemEntry{"PlayerShopCommodityItem"};
static Class<UIBuyGoodTip> uiBuyGoodTipEntry{"UIBuyGoodTip"};
static Class<PlayerShopCommodityUI> playerShopCommodityUiEntry{"PlayerShopCommodityUI"};

static std::string NameOf(const msg::PlayerShopItem& goods) {
  return trade_goods::NameOf(goods.item->itemId, goods.type);
}

// --- one offer

void PlayerShopCommodityItem::SetData(const msg::Ref<msg::PlayerShopItem>& data) {
  constexpr float manyWatchers = 10;
  itemData = data;
  trade_goods::ShowIn(*icon, data->item, data->type, data->itemCount);
  nameLabel = NameOf(*data);
  sellPriceLabel = int{data->itemPrice};
  attentionSwitchObj.SetActive(data->isAttention);
  // The heart fills with the number of watchers and is full from ten on: 3 watchers give 0.3, 25
  // are cut to 1.0.
  itemGloableAttention->SetFill(std::min(1.0f, static_cast<float>(int{data->attentionCount}) / manyWatchers));
  // The time left is a duration, so it is added to the server's clock to get the moment at which
  // the label stops and hides itself.
  const bool isOnDisplay = data->isPublicity && data->publicityLeftTimes > 0;
  leftTimeLabel.SetActive(isOnDisplay);
  if (isOnDisplay)
    leftTimeLabel->CountTo(ServerTimerTool::CurrentUTCJavaTime() + data->publicityLeftTimes, {},
                           [this] { leftTimeLabel.SetActive(false); });
}

void PlayerShopCommodityItem::OnHeartClick() { Tip(T("PlayerShopAttentionImageClick", int{itemData->attentionCount})); }

// --- buying

void UIBuyGoodTip::InitData(const msg::Ref<msg::PlayerShopItem>& goods) {
  mData = goods;
  trade_goods::ShowIn(*icon, goods->item, goods->type, CommonIcon::NoCount);
  nameTxt = NameOf(*goods);
  node.SetActive(true);
  SetNum(1);
}

// Keeps the count between 1 and the stock. With 5 in stock, adding at 5 asks for 6 and gets 5. The
// upper bound is applied last, so an empty stock would give 0; OnBuyButtonClick turns such goods
// away before the dialog opens.
void UIBuyGoodTip::SetNum(int64_t count) {
  curNum = std::min<int64_t>(std::max<int64_t>(count, 1), mData->itemCount);
  num = curNum;
  total = curNum * mData->itemPrice;
  own = Coins().GetMoney();
  subBtn->SetInteractable(curNum > 1);
  addBtn->SetInteractable(curNum < mData->itemCount);
}

// Goods and count are copied before the wait, because the dialog's members can change until the
// answer comes and the closing message must name what was really ordered. Without a reply the
// dialog stays open.
Routine UIBuyGoodTip::Buy() {
  const auto goods = mData;
  const int count = static_cast<int>(curNum);
  const auto reply = co_await Ask(msg::CSPlayerShopBuyItem{.commodityId = goods->orderId, .itemNum = count});
  if (!reply) co_return;
  node.SetActive(false);
  Tip(reply->item && reply->item->item
          ? T("PlayerShopBuyGoodsSuccess", count, NameOf(*goods), int64_t{count} * goods->itemPrice)
          : T("shop_buy_timeout_item_tip"));
}

// --- the list

void PlayerShopCommodityUI::OnCreate() {
  // An answer is used only if its kind of list is still the one on view; otherwise a late reply
  // would overwrite the list the player has switched to.
  On([this](const msg::SCGetPlayerShopItemList& reply) {
    if (list == OfItem) OnReceiveCommdityItemData(reply.itemList, reply.totalPages, reply.curPageIndex);
  });
  On([this](const msg::SCGetMyAttentionGoods& reply) {
    if (list == Watched) OnReceiveCommdityItemData(reply.itemList, reply.page, reply.curPageIndex);
  });
  On([this](const msg::SCGetAllPublicityGoods& reply) {
    if (list == Publicity) OnReceiveCommdityItemData(reply.itemList, reply.page, reply.curPageIndex);
  });
  On([this](const msg::SCAttentionItem& reply) { UpdateGoods(reply.item); });
  On([this](const msg::SCCancleAttentionItem& reply) { UpdateGoods(reply.item); });
  On([this](const msg::SCPlayerShopBuyItem&) {
    if (node.ActiveInTree()) Refresh();
  });
}

// The order matters: the list and a page total of 1 are set first so that AskForPage lets page 0
// through. Passing an empty result clears the old rows and the choice, and the text for an empty
// list is then blanked so that it doesn't appear before the server has answered.
void PlayerShopCommodityUI::Show(List wanted, int itemId) {
  list = wanted;
  curItemId = itemId;
  totalPageNum = 1;
  node.SetActive(true);
  buyNumber->node.SetActive(false);
  OnReceiveCommdityItemData({}, 1, 0);
  emptyTip = "";
  AskForPage(0);
}

void PlayerShopCommodityUI::AskForPage(int page) {
  // Page 0 can be asked for even when the last answer reported no pages, so an empty list can
  // still be refreshed.
  if (page < 0 || page >= std::max(totalPageNum, 1)) return;
  if (list == OfItem)
    Ask(msg::CSGetPlayerShopItemList{.itemId = curItemId, .isPublicity = false, .curPageIndex = page});
  if (list == Watched) Ask(msg::CSGetMyAttentionGoods{.curPageIndex = page, .isPublicity = false});
  if (list == Publicity) Ask(msg::CSGetAllPublicityGoods{.curPageIndex = page});
}

void PlayerShopCommodityUI::OnReceiveCommdityItemData(const Goods& goods, int pages, int page) {
  constexpr const char* emptyTexts[] = {"NoItemSell", "PlayerShopNoItemAttention", "PlayerShopNoItemPublicity"};
  Goods whole;
  // Offers without an item are dropped here, since SetData and NameOf read through that pointer.
  std::ranges::copy_if(goods, std::back_inserter(whole), [](const auto& each) { return each->item != nullptr; });
  totalPageNum = pages;
  // An empty page past the first leads to a request for an earlier one. Being on page 4 when only
  // 2 pages are left gives min(4, 2) - 1 = 1, the last page counted from zero. The total has to be
  // stored before this, as AskForPage checks against it.
  if (whole.empty() && page > 0) return AskForPage(std::min(page, std::max(pages, 1)) - 1);  // all of it is sold
  // The order id is taken before the rows are filled again, so that the same offer can be chosen
  // after a refresh even if it has moved to another row.
  const int64_t chosen = curItem ? curItem->itemData->orderId : 0;
  curItem = {};
  items.clear();
  commodityItem.Show(whole, [this](PlayerShopCommodityItem& item, const auto& data) {
    item.onClick = {this, &PlayerShopCommodityUI::OnItemClick};
    item.SetData(data);
    item.SetSelect(false);
    items.emplace_back(&item);
  });
  curPageNum = page;
  pageNumLabel = fmt::format("{}/{}", page + 1, std::max(pages, 1));
  prePageBtn->SetInteractable(page > 0);
  nextPageBtn->SetInteractable(page + 1 < pages);
  emptyTip.SetActive(whole.empty());
  emptyTip = T(emptyTexts[list]);
  pageInfoObj.SetActive(!whole.empty());
  const auto same = Find(items, [=](const auto& item) { return item.itemData->orderId == chosen; });
  // If the former choice is gone, the first row takes its place.
  if (!items.empty()) OnItemClick(same ? *same : *items.front());
  RefreshBottomButtons();
}

void PlayerShopCommodityUI::OnItemClick(PlayerShopCommodityItem& item) {
  if (curItem) curItem->SetSelect(false);
  curItem = &item;
  item.SetSelect(true);
  RefreshBottomButtons();
}

// Replaces the goods in a row that is already shown, so a change of watching needs no new page and
// keeps the choice.
void PlayerShopCommodityUI::UpdateGoods(const msg::Ref<msg::PlayerShopItem>& goods) {
  if (!goods || !goods->item) return;
  for (const auto& item : items)
    if (item && item->itemData->orderId == goods->orderId) item->SetData(goods);
  RefreshBottomButtons();
}

// Both click handlers read curItem without a check; they rely on the buttons being hidden here
// while nothing is chosen. Goods on display can be watched but not bought.
void PlayerShopCommodityUI::RefreshBottomButtons() {
  attentionButton.SetActive(static_cast<bool>(curItem));
  buyButton.SetActive(curItem && list != Publicity);
  if (curItem) attentionLabel = T(curItem->itemData->isAttention ? "CancelAttention" : "PlayerShopAttention");
}

void PlayerShopCommodityUI::OnAttentionButtonClick() {
  const bool isPublicity = list == Publicity;
  const auto& goods = *curItem->itemData;
  if (goods.sellerId == Me().playerId) return Tip(T("PlayerShopAttentionIsMySelf"));
  if (goods.isAttention)
    Ask(msg::CSCancleAttentionItem{.commodityId = goods.orderId, .isPublicity = isPublicity});
  else
    Ask(msg::CSAttentionItem{.commodityId = goods.orderId, .isPublicity = isPublicity});
}

void PlayerShopCommodityUI::OnBuyButtonClick() {
  const auto& goods = *curItem->itemData;
  if (goods.itemCount < 1) return Tip(T("PlayerShopGoodsInfoChanged"));
  if (goods.sellerId == Me().playerId) return Tip(T("PlayerShopCantBuyOneselfItem"));
  buyNumber->InitData(curItem->itemData);
}
