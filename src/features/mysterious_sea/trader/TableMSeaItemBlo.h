/*
 * Hands out pointers to every row of tableMSeaItemDao, in its order.
 */
#pragma once
#include "tables/TableMSeaItem.h"

struct TableMSeaItemBlo {
  static std::vector<TableMSeaItem*> GetAlIData() { return {tableMSeaItemDao.begin(), tableMSeaItemDao.end()}; }
};
