/*
 * Keeps the cells of a bag in a vector where each cell's position is its index. The constructor
 * makes the configured number of cells, and server updates then fill the named cells in place, so
 * pointers to cells kept elsewhere stay current. Only an unlimited bag grows after that.
 */
#include "data/items/BagContainer.h"

#include "base/Find.h"
#include "data/Events.h"
#include "framework/events/EventManager.h"
#include "queries/TableBagConfigBlo.h"

BagContainer::BagContainer(int bagType)
    : BagType(bagType),
      infiniteBag(FieldOr(TableBagConfigBlo::GetTableData(bagType), &TableBagConfig::isUnlimit, 0) == 1) {
  Grow(static_cast<int>(TableBagConfigBlo::GetBagConfigValueByType(bagType, msg::BagConfigType::CELL_TOTAL_NUM)));
}

void BagContainer::Grow(int size) {
  constexpr int most = 100'000;  // a wrong size from the server must not fill the memory
  // A size below the present one changes nothing, as cells are never removed here.
  while (std::ssize(indexCell) < std::min(size, most)) {
    indexCell.push_back(std::make_shared<BagCell>(BagType, static_cast<int>(indexCell.size())));
  }
}

void BagContainer::Update(const std::vector<msg::Ref<msg::Cell>>& cells, int totalSize) {
  if (infiniteBag) Grow(totalSize);
  for (const auto& cell : cells) {
    const auto own = GetBagCellByIndex(cell->index);
    if (!own) continue;
    own->Set(*cell);
    // This fires inside the loop: during the first update, listeners still see isOpen as false and
    // the later cells not yet set.
    if (own->cellInfo->itemUseCD > 0) EventManager::TriggerEvent(CommonEvent::ON_BAG_ITEM_USE, own);
  }
  isOpen = true;
}

std::shared_ptr<BagCell> BagContainer::GetBagCellByIndex(int index) const { return At(indexCell, index); }
BagContainer::Cells BagContainer::GetBagCellByItemId(int itemId, int itemBaseType) const {
  return All(indexCell, [=](const BagCell& cell) { return cell.Holds(itemId, itemBaseType); });
}
BagContainer::Cells BagContainer::GetFilledBagCell() const { return All(indexCell, &BagCell::isFill, true); }

bool BagContainer::AnyNotFill(int count) const {
  const auto free = std::ranges::count_if(indexCell, [](const auto& cell) { return !cell->isLock && !cell->isFill; });
  // A count of 0 or less still asks for one free cell.
  return free >= std::max(count, 1);
}

bool BagContainer::Passes(const BagCell& cell, GetItemBindStyle bind) {
  if (bind == GetItemBindStyle::GetAll) return true;
  return cell.cellInfo->isBind == (bind == GetItemBindStyle::GetBinded);
}
