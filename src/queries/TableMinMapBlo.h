/*
 * Fetches rows by character type, the table's id, or all together.
 */
#pragma once
#include "tables/TableMinMap.h"

struct TableMinMapBlo {
  static TableMinMap* GetMinMapById(int characterType) { return tableMinMapDao.GetById(characterType); }
  static Rows<TableMinMap> GetAll() { return tableMinMapDao.CacheList(); }
};
