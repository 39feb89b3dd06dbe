/*
 * Fetches refresh costs by id, or by count and type, in that order.
 */
#pragma once
#include "tables/TableRefreshCost.h"

struct TableRefreshCostBlo {
  static Rows<TableRefreshCost> GetRefreshCostByTwoIndex(int count, int type) {
    return tableRefreshCostDao.GetByTwoIndex(count, type);
  }
  static TableRefreshCost* GetRefreshCostById(int id) { return tableRefreshCostDao.GetById(id); }
};
