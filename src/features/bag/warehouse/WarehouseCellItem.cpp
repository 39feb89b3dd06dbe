#include "features/bag/warehouse/WarehouseCellItem.h"

#include "features/bag/Events.h"
#include "features/bag/warehouse/WarehousePage.h"

static Class<WarehouseCellItem> warehouseCellItemEntry{"WarehouseCellItem"};

void WarehouseCellItem::SetWarehourseCell(const CellData& cell, BagSide side, WarehousePage& owner) {
  cellData = cell;
  bagSide = side;
  page = owner;
  clicks->onSingleClickEvent = {this, &WarehouseCellItem::SingleClick};
  clicks->onDoubleClickEvent = {this, &WarehouseCellItem::DoubleClick};
  const bool isFilled = cell && cell->isFill && !cell->isLock;
  icon->node.SetActive(isFilled);
  lockObj->SetActive(cell && cell->isLock);
  if (!isFilled) return;
  icon->Refresh(*cell->item, cell->IsEquipment() ? CommonIcon::NoCount : cell->Count, false);
  icon->SetImageMask(side == BagSide::RightSide && !CanStore());
}

void WarehouseCellItem::SingleClick() { Report(CommonEvent::WarehourseItemClick); }
void WarehouseCellItem::DoubleClick() { Report(CommonEvent::WarehourseDoubleClick); }

void WarehouseCellItem::Report(GameEvent<bool, CellData, WarehousePage*> event) {
  if (!cellData || !page) return;
  const bool isBag = bagSide == BagSide::RightSide;
  if (isBag && !CanStore()) return Tip(T("itemCantMoveWarehourse", cellData->cellInfo->itemName));
  EventManager::TriggerEvent(event, isBag, cellData, page.Get());
}
