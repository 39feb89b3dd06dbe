/*
 * Finds the refine level to show for a use level, and an item's limits at a refine level.
 */
#include "queries/TableEquipRefineBlo.h"

int TableEquipRefineBlo::GetMaxShowLevel(int position, int useLevel) {
  int level = 0;
  for (const auto* row : tableEquipRefineDao.GetByOneIndex(position)) {
    // Stops at the first row that needs too much, so later rows are not looked at and the order
    // matters. With needs of 10, 20 and 30, a use level of 25 ends on the second row; below 10 the
    // result is 0.
    if (row->needEquipUseLv > useLevel) break;
    level = row->refineLevel;
  }
  return level;
}

TableEquipRefineItemLimit* TableEquipRefineBlo::GetRefineLimitByLevel(int refineLevel, int itemId, int& lowestLevel) {
  const auto limits = GetRefineLimitByItemId(itemId);
  lowestLevel = std::numeric_limits<int>::max();
  // Covers all of the item's rows, so the caller gets the lowest level even when no row matches
  // refineLevel.
  for (const auto* limit : limits) lowestLevel = std::min(lowestLevel, limit->refineLevel);
  return Last(All(limits, &TableEquipRefineItemLimit::refineLevel, refineLevel));
}
