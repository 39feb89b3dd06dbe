/*
 * Finds a sea's row by its id, for callers that allow for none.
 */
#pragma once
#include "tables/TableMSea.h"

struct TableMSeaBlo {
  static TableMSea* GetTableMseaData(int id) { return tableMSeaDao.GetById(id); }
};
