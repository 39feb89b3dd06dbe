/*
 * Fills a cell from the server's message and answers questions about what lies in it.
 */
#include "data/items/BagCell.h"

#include "data/items/BagExtraFunction.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/equipment.h"

BagCell::BagCell(int bagType, int index)
    : Index(index), bagType(bagType), key(text::Format("{0}_{1}", static_cast<msg::BagType>(bagType), index)) {}

void BagCell::Set(const msg::Cell& cell) {
  isLock = false;
  isFill = static_cast<bool>(cell.item);
  item = isFill ? cell.item : msg::Item{};
  // A new object replaces the old description, so whoever still holds the old one sees it
  // unchanged.
  cellInfo = std::make_shared<CellInfo>(BagExtraFunction::GetCellInfo(*item));
  Count = item->itemNumber;
}

bool BagCell::IsOverdue() const {
  // An empty cell counts as overdue, and an expiry time of 0 means that the item does not expire.
  return !isFill || (item->expiredTime != 0 && ServerTimerTool::CurrentUTCJavaTime() >= item->expiredTime);
}

bool BagCell::IsEquipment() const {
  using enum msg::ItemBaseType;
  return isFill && (cellInfo->itemType == EQUIPMENT || cellInfo->itemType == EQUIPMENT_STATIC);
}
bool BagCell::IsIdentified() const { return item->equip && item->equip->identify == 1; }
