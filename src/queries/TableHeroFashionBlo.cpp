/*
 * Searches the fashions backwards, from an item in the cost cell to the fashion that it pays for.
 */
#include "queries/TableHeroFashionBlo.h"

#include "base/Cells.h"

int TableHeroFashionBlo::GetHeroFashionIdByCostItemId(int itemId) {
  const auto* fashion = Find(tableHeroFashionDao, [&](const TableHeroFashion& row) {
    const auto cost = Cells<int, int, int>(row.cost);
    // A cost of two or more entries does not match, even if the item is among them; the item id is
    // the middle number of the entry.
    return cost.size() == 1 && std::get<1>(cost[0]) == itemId;
  });
  return FieldOr(fashion, &TableHeroFashion::fashionId, 0);
}
