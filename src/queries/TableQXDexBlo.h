/*
 * Lists the dex entries, all or only those with IsHide 0, and finds one by ID.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableQXDex.h"

struct TableQXDexBlo {
  static Rows<TableQXDex> GetAll() { return tableQXDexDao.CacheList(); }
  static std::vector<TableQXDex*> GetAllVisible() { return All(tableQXDexDao, &TableQXDex::IsHide, 0); }
  static TableQXDex* GetData(int id) { return Find(tableQXDexDao, &TableQXDex::ID, id); }
};
