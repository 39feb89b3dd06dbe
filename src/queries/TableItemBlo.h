/*
 * Looks up items, gems and equipment, and answers what may be done with an item. The yes or no
 * questions go through GetTableItem and read one flag column with 0 as fallback, so an unknown
 * item is refused everything. The three enumeration lookups are checked conversions, and the list
 * lookups return rows that share a function or sub type.
 */
#pragma once
#include "base/Find.h"
#include "protocol/Enumerations.h"
#include "tables/TableEquipment.h"
#include "tables/TableGem.h"
#include "tables/TableItem.h"

// Numbers match the item table's category column. Keep them without gaps and GiveGift last, as
// ItemCanUseOrCompound uses it as the upper bound; a value added after it would read as None.
enum class Category {
  None = 0,
  Metarial = 1,
  CanUse = 2,
  HeroDebris = 3,
  CanComposition = 4,
  CanUseOnce = 5,
  GiveGift = 6
};

struct TableItemBlo {
  static Rows<TableItem> GetAllItems() { return tableItemDao.CacheList(); }
  static Rows<TableItem> GetRelifeItem() { return tableItemDao.GetByOneIndex(msg::ItemSubType::REVIVE_DRUG); }
  static TableItem* GetTableItem(int itemId) { return tableItemDao.GetById(itemId); }
  static TableGem* GetTableGem(int gemId) { return tableGemDao.GetById(gemId); }
  static TableEquipment* GetTableEquipment(int equipId) { return tableEquipmentDao.GetById(equipId); }

  // What a row says in numbers that no enumeration knows reads as None, MATERIALS and FUNC_EMPTY.
  static Category ItemCanUseOrCompound(int itemId);
  static msg::ItemSubType GetItemSubType(int itemId);
  static msg::ItemFunction GetItemFunction(int itemId);

  static bool GetItemCanDeal(int itemId) {
    const int canDeal = FieldOr(GetTableItem(itemId), &TableItem::canDeal, 0);
    // Both 1 and 2 allow dealing, so a test for 1 alone would lose items; selling and binding
    // accept only 1.
    return canDeal == 1 || canDeal == 2;
  }
  static bool GetItemCanSell(int itemId) { return FieldOr(GetTableItem(itemId), &TableItem::canSell, 0) == 1; }
  // An item that is already bound cannot be bound again, whatever its row says.
  static bool GetItemCanBind(int itemId, bool isBound) {
    return !isBound && FieldOr(GetTableItem(itemId), &TableItem::bindBtn, 0) == 1;
  }

  // Compares the raw column, so a number unknown to the protocol can still be searched for,
  // although GetItemFunction would report it as FUNC_EMPTY.
  static auto GetItemsByFunction(int function) { return All(tableItemDao, &TableItem::function, function); }
  static auto GetItemsBySubType(int subType) { return All(tableItemDao, &TableItem::itemSubType, subType); }
};
