#pragma once
#include "tables/TableHeroFastLevelUp.h"

// How fast a hero rises while the button is held.
struct TableHeroFastLevelUpBlo {
  static TableHeroFastLevelUp* GetTimeData(int id) { return tableHeroFastLevelUpDao.GetById(id); }
  static Rows<TableHeroFastLevelUp> GetTimeData() { return tableHeroFastLevelUpDao.CacheList(); }
};
