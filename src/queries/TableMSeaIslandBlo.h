/*
 * Fetches the row of one island by its id.
 */
#pragma once
#include "tables/TableMSeaIsland.h"

struct TableMSeaIslandBlo {
  static TableMSeaIsland* GetTableMseaIslandData(int islandId) { return tableMSeaIslandDao.GetById(islandId); }
};
