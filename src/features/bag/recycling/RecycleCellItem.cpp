#include "features/bag/recycling/RecycleCellItem.h"

#include "features/bag/BagLogic.h"
#include "features/bag/Events.h"
#include "framework/events/EventManager.h"

static Class<RecycleCellItem> recycleCellItemEntry{"RecycleCellItem"};

void RecycleCellItem::UpdateRecycleCell(const CellData& cell, BagSide side) {
  cellData = cell;
  bagSide = side;
  longPress->SingleClick = {this, &RecycleCellItem::SingleClick};
  longPress->LongPressClick = {this, &RecycleCellItem::OnLongPressClick};
  longPress->scrollRect = node.GetAbove<ScrollView>();

  const bool isFilled = cell && cell->isFill && !cell->isLock, isInBag = side == BagSide::RightSide;
  const bool canMark = isFilled && isInBag && cell->cellInfo->canRecycle;
  icon->node.SetActive(isFilled);
  lockObj->SetActive(cell && cell->isLock);
  lockImage->SetActive(isFilled && isInBag && cell->IsBind());
  unDentife->SetActive(isFilled && cell->item->equip && !cell->IsIdentified());
  selectRoot->SetActive(canMark);
  selectObj->SetActive(canMark && BagLogic::Instance().GetCellUnit(cell->key));
  if (!isFilled) return;
  icon->Refresh(*cell->item, cell->IsEquipment() ? CommonIcon::NoCount : cell->Count, false);
  icon->SetImageMask(isInBag && !canMark);
}

void RecycleCellItem::SingleClick() {
  if (cellData)
    EventManager::TriggerEvent(CommonEvent::RecycleSingleClick, bagSide == BagSide::RightSide, cellData, this);
}
void RecycleCellItem::OnLongPressClick() {
  if (cellData)
    EventManager::TriggerEvent(CommonEvent::RecycleCellLongPressClick, bagSide == BagSide::RightSide, cellData);
}
