/*
 * Shows one reward's icon, name and number; the icon is told to show no count, as a text of its
 * own has it.
 */
#include "features/recharge/gifts/RechargeGiftRewardItem.h"

#include "data/items/ItemLooks.h"

void RechargeGiftRewardItem::SetItem(const msg::ItemBase& item) {
  icon->SetData(item.id, item.type, CommonIcon::NoCount, {});
  itemName = CommonMethod::GetCommonName(item.id, item.type);
  count = item.num;
}
