/*
 * Fills the card of one item: Init stores the id and sets the name, and Refresh reads the owned
 * count anew, so it can be called alone when only the count has changed.
 */
#include "features/trade/TradeReduceTimeItem.h"

#include "data/player/StaticData.h"
#include "queries/TableItemBlo.h"

static Class<TradeReduceTimeItem> tradeReduceTimeItemEntry{"TradeReduceTimeItem"};

void TradeReduceTimeItem::Init(int id) {
  itemId = id;
  if (const auto* row = TableItemBlo::GetTableItem(id)) nameText = std::string(row->name);
  Refresh();
}

void TradeReduceTimeItem::Refresh() {
  constexpr int type = msg::ItemBaseType::ITEM;
  icon->InitItem(itemId, type, Root().GetItemCountById(itemId, type), false);
}
