/*
 * Fills a row with the item's icon, count and bind mark, and passes taps on the icon to the page.
 */
#include "features/tasks/pages/hand_over/TaskHandOverObjectScrollViewItem.h"

static Class<TaskHandOverObjectScrollViewItem> handOverItemEntry{"TaskHandOverObjectScrollViewItem"};

void TaskHandOverObjectScrollViewItem::SetData(const BagCell& cell, Callback<void()> choose) {
  icon->SetData(cell.item->itemId, cell.item->itemType, cell.Count, {});
  icon->SetBindMark(cell.item->bind);
  icon->ClickItemFunc = std::move(choose);
}
