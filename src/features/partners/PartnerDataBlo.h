/*
 * Looks up partner levels in their table, one row by level or all rows.
 */
#pragma once
#include "tables/TablePartnerLevel.h"

struct PartnerDataBlo {
  static TablePartnerLevel* GetPartnerLevelById(int level) { return tablePartnerLevelDao.GetById(level); }
  static Rows<TablePartnerLevel> GetAllPartnerLevel() { return tablePartnerLevelDao.CacheList(); }
};
