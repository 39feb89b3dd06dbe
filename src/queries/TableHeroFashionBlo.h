/*
 * Looks up hero fashions by their id, by hero or by cost, and gives rows or single ids. The
 * lookups that return an id use 0 for not found, those that return one row use null.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableHeroFashion.h"

struct TableHeroFashionBlo {
  static TableHeroFashion* GetTableFashion(int fashionId) { return tableHeroFashionDao.GetById(fashionId); }
  static Rows<TableHeroFashion> GetAllFashion() { return tableHeroFashionDao.CacheList(); }
  static TableHeroFashion* GetDefaultTableHeroFashion(int heroId) {
    // Only the hero's own rows are searched, and any isDefault from 1 up counts as default.
    return Find(tableHeroFashionDao.GetByOneIndex(heroId),
                [](const TableHeroFashion& fashion) { return fashion.isDefault >= 1; });
  }
  static int GetHeroIdByFashionId(int fashionId) {
    return FieldOr(tableHeroFashionDao.GetById(fashionId), &TableHeroFashion::heroId, 0);
  }
  static int GetHeroFashionIdByCostItemId(int itemId);  // the fashion that costs just this item
};
