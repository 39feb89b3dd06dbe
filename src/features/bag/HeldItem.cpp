#include "features/bag/HeldItem.h"

#include "base/Find.h"
#include "data/items/BagData.h"

HeldItem::HeldItem(const std::shared_ptr<BagCell>& cell) {
  if (!cell || !cell->isFill) return;
  bagType = cell->bagType;
  index = cell->Index;
  itemId = cell->cellInfo->itemId;
  itemType = cell->cellInfo->itemType;
  guid = cell->item->itemGuid;
}

std::shared_ptr<BagCell> HeldItem::Cell() const {
  if (itemId == 0) return nullptr;
  const auto isIt = [this](const BagCell& cell) { return cell.Holds(itemId, itemType) && cell.item->itemGuid == guid; };
  const auto there = Bag().GetBagCellByIndex(bagType, index);
  if (there && isIt(*there)) return there;  // where only equipment has numbers, the place tells two stacks apart
  const auto same = Find(Bag().CellsOf(bagType), isIt);
  return same || itemType != msg::ItemBaseType::ITEM ? same : Bag().GetBagCell(bagType, itemId, itemType);
}
