/*
 * Orders the items offered for levelling, looks up their use level and copies them, allowing for a
 * missing itemData throughout.
 */
#include "data/heroes/ExpItemData.h"

#include "queries/TableItemBlo.h"

ExpItemData::ExpItemData(std::shared_ptr<const CellInfo> itemData, int expV, uint32_t id, int theIndex, int curnum,
                         int sortValue)
    : itemData(std::move(itemData)),
      ExpValue(expV),
      ExpDataCellId(id),
      indexValue(theIndex),
      CurNum(curnum),
      sortValue(sortValue) {}

// A negative answer puts this item first: 500 against 200 gives -100.
int ExpItemData::CompareTo(const ExpItemData& other) const {
  if (ExpValue == other.ExpValue) return 0;
  return ExpValue > other.ExpValue ? -100 : 100;
}

int ExpItemData::GetUseLevel() const {
  return itemData ? FieldOr(TableItemBlo::GetTableItem(itemData->itemId), &TableItem::useLevel, 0) : 0;
}

ExpItemData ExpItemData::DeepClone() const {
  // Only the five fields below are copied; a missing source still yields an empty cell, not a null
  // pointer.
  auto look = std::make_shared<CellInfo>();
  if (itemData) {
    look->itemId = itemData->itemId;
    look->itemIcon = itemData->itemIcon;
    look->itemName = itemData->itemName;
    look->itemDesc = itemData->itemDesc;
    look->getPathDesc = itemData->getPathDesc;
  }
  return {std::move(look), ExpValue, ExpDataCellId, 0, CurNum, sortValue};
}
