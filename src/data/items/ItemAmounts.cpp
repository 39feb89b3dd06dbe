/*
 * Tells how much of a thing the player has, whether a cost is covered, and which bag an id belongs
 * to.
 */
#include "data/items/ItemAmounts.h"

#include "data/player/PlayerCoinData.h"
#include "data/player/StaticData.h"
#include "protocol/common.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableItemBlo.h"

int64_t CommonMethod::GetItemNumByItemBase(const msg::ItemBase& item) {
  return item.type == msg::ItemBaseType::ITEM ? Root().GetItemCountById(item.id, item.type)
                                              : Coins().GetHaveCoinByType(item.type);
}
bool CommonMethod::IsCostEnough(const msg::ItemBase& cost) {
  return Root().GetItemCountById(cost.id, cost.type) >= cost.num;
}
bool CommonMethod::IsMaterialEnough(const msg::ItemBase* item) { return item && IsCostEnough(*item); }

int CommonMethod::GetItemBagType(int itemId) {
  if (const auto* item = TableItemBlo::GetTableItem(itemId)) return item->bagType;
  // The item table was asked first, so an id in both tables gets the item's bag. An id in neither
  // gets CUSTOM_ITEM_BAG.
  return FieldOr(TableEquipmentBlo::GetTableEquip(itemId), &TableEquipment::bagType, msg::BagType::CUSTOM_ITEM_BAG);
}
