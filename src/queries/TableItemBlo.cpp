/*
 * Converts numbers from the item table into enumeration values, checking each before the cast so
 * that callers only meet known values. A number outside the enumeration is replaced by a neutral
 * value.
 */
#include "queries/TableItemBlo.h"

#include "base/Log.h"
#include "protocol/MessageClass.h"

Category TableItemBlo::ItemCanUseOrCompound(int itemId) {
  const TableItem* item = GetTableItem(itemId);
  // The lookup only logs the missing item and goes on: FieldOr then supplies 0, which becomes
  // None.
  if (!item) Log::Error("物品ID:{} 不存在", itemId);
  const int category = FieldOr(item, &TableItem::category, 0);
  // The range test relies on Category running from 0 to GiveGift without gaps. Category 4 becomes
  // CanComposition and 7 becomes None.
  return category >= 0 && category <= static_cast<int>(Category::GiveGift) ? Category(category) : Category::None;
}

msg::ItemSubType TableItemBlo::GetItemSubType(int itemId) {
  const int type = FieldOr(GetTableItem(itemId), &TableItem::itemSubType, msg::ItemSubType::MATERIALS);
  // Asks the protocol's own list of values instead of testing a range, so gaps in the numbering do
  // no harm.
  if (msg::enumerations::ItemSubType_::Class.Find(type)) return msg::ItemSubType(type);
  Log::Info("<color=red> 物品子类型不存在 ,ItemID : {},not extst ItemSubType :{}<color>", itemId, type);
  return msg::ItemSubType::MATERIALS;
}

msg::ItemFunction TableItemBlo::GetItemFunction(int itemId) {
  // A missing item starts as FUNC_EMPTY; the message below is for numbers that the protocol does
  // not list.
  const int function = FieldOr(GetTableItem(itemId), &TableItem::function, msg::ItemFunction::FUNC_EMPTY);
  if (msg::enumerations::ItemFunction_::Class.Find(function)) return msg::ItemFunction(function);
  Log::Info("<color=red>ItemFunction type not exist in itemProto ,ItemID : {},not extstFunctionType :{}<color>", itemId,
            function);
  return msg::ItemFunction::FUNC_EMPTY;
}
