/*
 * Holds the goods of the harbour's market and answers which types, sub-types and sellable things
 * there are. InitData takes the whole list and sorts it; after that, the replies to buying and
 * selling each replace a single entry. The answers are worked out from the list on each call, so
 * there is no second state to keep in step.
 */
#include "features/trade/market/TradeMarketData.h"

#include "base/Find.h"
#include "data/items/BagData.h"
#include "data/items/GetItemBindStyle.h"
#include "data/items/ItemAmounts.h"
#include "features/tasks/TaskDataHelper.h"
#include "network/Talk.h"
#include "queries/TableItemBlo.h"
#include "queries/TableTradeTypeBlo.h"

static const LoginDataEntry<TradeMarketData> tradeMarketDataEntry;

void TradeMarketData::Listen() {
  On([this](const msg::SCBuyMarketItem& reply) { UpdateItem(reply.item); });
  On([this](const msg::SCSellMarketItem& reply) { UpdateItem(reply.item); });
}

void TradeMarketData::InitData(const Items& all) {
  items = all;
  // The sort is stable, so goods with the same index keep the order in which they came.
  std::ranges::stable_sort(items, {}, [](const auto& item) { return int{item->index}; });
}

void TradeMarketData::UpdateItem(const msg::Ref<msg::MarketItemInfo>& item) {
  // The entry is replaced where it stands, which keeps the sorted order. A null item or an unknown
  // id changes nothing.
  for (auto& each : items)
    if (item && each->itemDictId == item->itemDictId) each = item;
}

// The field chooses between main types and sub-types, and a typeAtTop of 0 lifts the restriction
// to one main type. Goods with sub-types 11, 12 and 11 give two rows, in the order of sortId.
std::vector<const TableTradeType*> TradeMarketData::Known(int32_t msg::MarketItemInfo::* field, int typeAtTop) const {
  std::vector<const TableTradeType*> types;
  for (const auto& item : items) {
    if (typeAtTop != 0 && item->type != typeAtTop) continue;
    const auto* type = TableTradeTypeBlo::GetTableTypeById((*item).*field);
    // Duplicates are found by comparing row pointers, which needs the table to return the same row
    // for the same id. Types without a row are left out.
    if (type && !std::ranges::count(types, type)) types.push_back(type);
  }
  std::ranges::stable_sort(types, {}, &TableTradeType::sortId);
  return types;
}
std::vector<const TableTradeType*> TradeMarketData::SubTypesOf(const TableTradeType& type) const {
  return Known(&msg::MarketItemInfo::subType, type.itemTypeId);
}

TradeMarketData::Items TradeMarketData::ItemsOf(const TableTradeType& type) const {
  return All(items, [&](const msg::MarketItemInfo& item) {
    // Either match is enough, so the same call serves a main type and a sub-type.
    return item.type == type.itemTypeId || item.subType == type.itemTypeId;
  });
}

TradeMarketData::Items TradeMarketData::GetSellItemList() const {
  // Bound pieces do not count: a thing owned only in bound form is not listed for sale.
  return All(items, [](const msg::MarketItemInfo& item) { return OwnedCount(item.itemDictId, true) > 0; });
}

bool TradeMarketData::GetShopIsTaskNeed(const msg::MarketItemInfo& item) {
  return TaskDataHelper::IsTaskRelatedItemId(item.itemDictId);
}

int64_t TradeMarketData::OwnedCount(int itemId, bool onlyUnbound) {
  const auto* row = TableItemBlo::GetTableItem(itemId);
  // An id that the table does not know counts as not owned.
  if (!row) return 0;
  return Bag().GetItemNumInBagByItemId(CommonMethod::GetItemBagType(itemId), itemId, row->itemType,
                                       onlyUnbound ? GetItemBindStyle::GetNotBind : GetItemBindStyle::GetAll);
}
