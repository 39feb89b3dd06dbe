#pragma once
#include "base/Find.h"
#include "tables/TableEquipRefine.h"
#include "tables/TableEquipRefineItemLimit.h"
#include "tables/TableEquipRefineMaster.h"
#include "tables/TableGemMaster.h"
#include "tables/TableLuckItem.h"

// Refining equipment: what each level of a position adds and needs, and what helps.
struct TableEquipRefineBlo {
  static TableEquipRefine* GetByPosAndRefineLevel(int position, int refineLevel) {
    return Find(tableEquipRefineDao.GetByOneIndex(position), &TableEquipRefine::refineLevel, refineLevel);
  }
  static double GetRefineFailedLimitNum(int position, int refineLevel) {
    return FieldOr(GetByPosAndRefineLevel(position, refineLevel), &TableEquipRefine::failNumLimit, 0);
  }
  static double GetRefineFailedExtraAddValue(int position, int refineLevel, int failures) {
    const auto* row = GetByPosAndRefineLevel(position, refineLevel);
    return row ? row->failAddRate * std::min(failures, row->failNumLimit) : 0;
  }
  static TableEquipRefine* GetOne(int id) { return tableEquipRefineDao.GetById(id); }
  static int GetMaxLevel(int position) {
    return Largest(tableEquipRefineDao.GetByOneIndex(position), &TableEquipRefine::refineLevel, 0);
  }
  static int GetMaxShowLevel(int position,
                             int useLevel);  // the last one before the first that needs a higher use level
  static TableEquipRefineMaster* GetRefineMaster(int id) { return tableEquipRefineMasterDao.GetById(id); }
  static Rows<TableEquipRefineItemLimit> GetRefineLimitByItemId(int itemId) {
    return tableEquipRefineItemLimitDao.GetByOneIndex(itemId);
  }

  // `lowestLevel` becomes the lowest refine level among the item's rows, and INT_MAX where it has none.
  static TableEquipRefineItemLimit* GetRefineLimitByLevel(int refineLevel, int itemId, int& lowestLevel);

  static TableLuckItem* GetLuckItemConfById(int itemId) { return tableLuckItemDao.GetById(itemId); }
  static std::vector<TableLuckItem*> GetCanUseLuckItemConfs(int refineLevel) {
    return All(tableLuckItemDao, [&](const TableLuckItem& item) {
      return item.useMinLevel <= refineLevel && refineLevel <= item.useMaxLevel;
    });
  }
  static Rows<TableGemMaster> GetGemMasterConfs() { return tableGemMasterDao.CacheList(); }
  static TableGemMaster* GetGemMasterConfById(int id) { return tableGemMasterDao.GetById(id); }
};
