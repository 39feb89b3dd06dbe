#pragma once
#include "tables/TableTownRunMap.h"

struct TableTownRunMapBlo {
  static Rows<TableTownRunMap> GetAll() { return tableTownRunMapDao.CacheList(); }
  static TableTownRunMap* GetById(int id) { return tableTownRunMapDao.GetById(id); }
};
