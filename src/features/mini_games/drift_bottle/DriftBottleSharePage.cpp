/*
 * Shows the goods that players offer from their boxes, and the record of past deals. The market
 * asks for its list on opening and again after each deal reply, and the whole view is rebuilt from
 * the answer; nothing is marked as bought locally. The selected row survives as an index, from
 * which OnShareItemClick fills the details. The record page keeps both histories from one reply
 * and switches between them without asking again.
 */
#include "features/mini_games/drift_bottle/DriftBottleSharePage.h"

#include "data/items/ItemLooks.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

static PageClass<DriftBottleSharePage> driftBottleSharePageEntry{"DriftBottleSharePage"};
static PageClass<DriftBottleShareRecordPage> driftBottleShareRecordPageEntry{"DriftBottleShareRecordPage"};

static void ShowItem(CommonIcon& icon, const msg::Ref<msg::ItemBase>& item) {
  // Hides the icon if there is no item, so a row or panel used before does not keep showing the
  // old one.
  icon.node.SetActive(item != nullptr);
  if (item) icon.SetMain(*item);
}

static msg::Ref<msg::ItemBase> SharedBy(const msg::Ref<msg::DriftBottleShareOrder>& order) {
  return order && order->item ? order->item->item : nullptr;
}

void DriftBottleShareItem::Init(const msg::DriftBottleShareOrder& order) {
  const auto item = order.item ? order.item->item : nullptr;
  if (item) itemIcon->Refresh(*item, item->num, false, true);
  itemNameLabel = item ? CommonMethod::GetCommonName(item->id, item->type) : "";
}

// --- the market

void DriftBottleSharePage::DoOpen0() {
  On(&DriftBottleSharePage::OnSCDriftBottleShareList);
  // The new list brings the bought mark and the purchase count, and with them the next price.
  On([](const msg::SCDriftBottleShareDeal&) { Tell(msg::CSDriftBottleShareList{}); });
  detailPanel.SetActive(false);
  Tell(msg::CSDriftBottleShareList{});
}

void DriftBottleSharePage::OnSCDriftBottleShareList(const msg::SCDriftBottleShareList& reply) {
  // A reply without data is treated as an empty market.
  data = reply.shareData ? *reply.shareData : msg::DriftBottleShareData();
  contentGrid.Show(data.shareItems, [this](DriftBottleShareItem& row, const auto& order, int index) {
    row.Init(*order);
    row.onClickAction = [this, index] { OnShareItemClick(index); };
  });
  buyTimeLabel = T("prey_share_buy_time_desc", int{data.buyCount}, int{TableConfig::driftBottleBuyMaxCount});
  emptyTip.SetActive(data.shareItems.empty());
  detailPanel.SetActive(!data.shareItems.empty());
  // Keeps the selection if its index still exists: with row 4 selected and three rows left, it
  // falls back to row 0. In an empty list the call finds no order and returns.
  OnShareItemClick(At(data.shareItems, *curSelectItem) ? *curSelectItem : 0);
}

void DriftBottleSharePage::OnShareItemClick(int index) {
  const auto order = At(data.shareItems, index);
  if (!order) return;
  curSelectItem = index;
  const auto rows = contentGrid.Shown();
  for (int i = 0; i < std::ssize(rows); ++i) rows[static_cast<size_t>(i)]->SetSelected(i == index);
  // An order without a seller gets empty names instead of those of the row shown before.
  const auto seller = order->seller ? *order->seller : msg::PlayerDisplayInformation();
  heroIcon = seller.icon;
  playerNameLabel = std::string(seller.nickName);
  unionNameLabel = std::string(seller.unionName);
  sellerRewardTip = std::string(seller.nickName);
  ShowItem(*sellerReward, SharedBy(order));
  ShowItem(*buyerReward, order->item ? order->item->shareReward : nullptr);
  // The price depends on the purchases already made: after two, the third entry applies. A free
  // purchase or the end of the list hides the cost.
  const auto price = At(CommonMethod::ParseItemBase(TableConfig::driftBottleBuyCost), data.buyCount);
  costLabel.SetActive(price && price->num >= 1);
  if (price) costLabel->SetData(*price, price->num);
  buySingal.SetActive(order->isBuyed >= 1);
  buyBtn.SetActive(order->isBuyed < 1);
}

void DriftBottleSharePage::OnBuyButtonClick() {
  // Looks the order up again, as the list may have changed since it was selected; one already
  // bought is not sent.
  const auto order = At(data.shareItems, *curSelectItem);
  if (order && order->isBuyed < 1) Tell(msg::CSDriftBottleShareDeal{.orderId = order->orderId});
}

void DriftBottleSharePage::OnShareRecordButtonClick() { OpenPage("DriftBottleShareRecordPage"); }

// --- the records

void DriftBottleShareHistoryItem::Init(const msg::DriftBottleShareRecord& record, bool isOwnShare) {
  // The other party is the buyer of the player's own share, and the seller otherwise. It can be
  // missing, which leaves icon and name empty.
  const auto other = isOwnShare ? record.buyer : record.order ? record.order->seller : nullptr;
  ShowItem(*shareItem, SharedBy(record.order));
  playerIcon = other ? std::string_view(other->icon) : "";
  nameLabel = other ? std::string(other->nickName) : "";
  timeLabel = ServerTimerTool::Java2CSTimeLocale(record.dealTime).Text("yyyy/MM/dd HH:mm");
  buyerSingal.SetActive(isOwnShare);
}

void DriftBottleShareRecordPage::DoOpen0() {
  On([this](const msg::SCDriftBottleShareHistory& reply) {
    history = reply;
    // The player may have changed tabs before the reply came, so the tab last shown is filled.
    SwitchTab(shownTab);
  });
  // Clears what an earlier opening left, so both tabs are empty until the reply.
  history = {};
  // The tabs outlast a closing of the page and are set up just once.
  if (!tabs->IsInit())
    tabs->InitTab({T("prey_own_shares"), T("prey_purchases")}, {this, &DriftBottleShareRecordPage::SwitchTab});
  tabs->SwitchTab(1);
  Tell(msg::CSDriftBottleShareHistory{});
}

void DriftBottleShareRecordPage::SwitchTab(int index) {
  shownTab = index;
  // Index 1 stands for the player's own shares, the tab that DoOpen0 selects; another index takes
  // the other history.
  const bool isOwnShare = index == 1;
  const auto& records = isOwnShare ? history.selfShareHistory : history.selfSellHistory;
  grid.Show(records,
            [isOwnShare](DriftBottleShareHistoryItem& row, const auto& record) { row.Init(*record, isOwnShare); });
  emptyTip.SetActive(records.empty());
}
