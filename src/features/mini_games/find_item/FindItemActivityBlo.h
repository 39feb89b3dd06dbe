/*
 * Looks up activity rows by id or hands out the whole table, without state.
 */
#pragma once
#include "tables/TableFindItemActivity.h"

struct FindItemActivityBlo {
  static TableFindItemActivity* GetActivityById(int activityId) { return tableFindItemActivityDao.GetById(activityId); }
  static Rows<TableFindItemActivity> GetAllActivities() { return tableFindItemActivityDao.CacheList(); }
};
