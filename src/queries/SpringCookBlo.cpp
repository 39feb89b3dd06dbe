/*
 * Finds the level that opens a cooking column, and collects the speed-up items by id.
 */
#include "queries/SpringCookBlo.h"

#include "base/Log.h"
#include "protocol/common.h"

int SpringCookBlo::GetOpendLevelByColumnIndex(int column) {
  // Columns count from 0, so column 2 needs an opNum of at least 3.
  const auto* level =
      Find(tableSpringCookLevelDao, [&](const TableSpringCookLevel& row) { return row.opNum > column; });
  if (!level) Log::Error("异常ColumnIndex!{}", column);
  return FieldOr(level, &TableSpringCookLevel::level, 1);
}

std::map<int, msg::Ref<msg::ItemBase>> SpringCookBlo::GetSpringSpeedItems() {
  std::map<int, msg::Ref<msg::ItemBase>> items;
  for (const auto* row : tableSpringSpeedUpItemDao) {
    auto item = CommonMethod::ParseItemBaseOne(row->itemRes);
    item.num = row->speedUpTime;
    // A later row with the same item id replaces the earlier one.
    items[item.id] = item;
  }
  return items;
}
