/*
 * Looks up scene fights, their extra rows and their huge-model settings in the table daos. A
 * lookup by id gives one row, and an index gives the rows that share a number, from which one can
 * then be picked.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableSceneFight.h"
#include "tables/TableSceneFightExtra.h"
#include "tables/TableSceneFightHugeModelSetting.h"

struct TableSceneFightBlo {
  static TableSceneFight* GetTableSceneFight(int id) { return tableSceneFightDao.GetById(id); }
  static Rows<TableSceneFightExtra> GetTotalTableSceneFightExtra() { return tableSceneFightExtraDao.CacheList(); }
  static TableSceneFightExtra* GetTableSceneFightExtra(int id) { return tableSceneFightExtraDao.GetById(id); }
  static TableSceneFightExtra* GetTableSceneFightExtra(int sceneFightId, int subId) {
    return Find(tableSceneFightExtraDao.GetByOneIndex(sceneFightId), &TableSceneFightExtra::subId, subId);
  }
  static Rows<TableSceneFightExtra> GetTableSceneFightExtraBySceneFightId(int sceneFightId) {
    return tableSceneFightExtraDao.GetByOneIndex(sceneFightId);
  }
  /* The index takes the scene first, the reverse of this method's parameters; both are ints, so a
     swap would still compile and match the wrong rows. */
  static TableSceneFightHugeModelSetting* GetTableSceneFightHugeModelSetting(int modelId, int sceneId) {
    return First(tableSceneFightHugeModelSettingDao.GetByTwoIndex(sceneId, modelId));
  }
};
