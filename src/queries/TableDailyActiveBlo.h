/*
 * Fetches daily activity rows, one by module id or several through the table's index.
 */
#pragma once
#include "tables/TableDailyActive.h"

struct TableDailyActiveBlo {
  static TableDailyActive* GetTableDailyActiveById(int dailyActiveModule) {
    return tableDailyActiveDao.GetById(dailyActiveModule);
  }
  static Rows<TableDailyActive> GetTableDailyActiveByIsFirst(int id) { return tableDailyActiveDao.GetByOneIndex(id); }
};
