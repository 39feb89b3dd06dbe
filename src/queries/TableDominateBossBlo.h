#pragma once
#include "base/Find.h"
#include "tables/TableDominateBoss.h"

struct TableDominateBossBlo {
  static Rows<TableDominateBoss> GetAllLevelInfos() { return tableDominateBossDao.CacheList(); }
  static TableDominateBoss* GetLevelInfoByLevelId(int level) { return At(GetAllLevelInfos(), level - 1); }
};
