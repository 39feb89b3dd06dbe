#include "features/bag/HeldItem.h"

#include "base/Find.h"
#include "data/items/BagData.h"

HeldItem::HeldItem(const std::shared_ptr<BagCell>& cell) {
  if (!cell || !cell->isFill) return;
  bagType = cell->bagType;
  itemId = cell->cellInfo->itemId;
  itemType = cell->cellInfo->itemType;
  guid = cell->item->itemGuid;
}

std::shared_ptr<BagCell> HeldItem::Cell() const {
  const auto same = Find(Bag().CellsOf(bagType), [this](const BagCell& cell) {
    return cell.Holds(itemId, itemType) && cell.item->itemGuid == guid;
  });
  return same || itemType != msg::ItemBaseType::ITEM ? same : Bag().GetBagCell(bagType, itemId, itemType);
}
