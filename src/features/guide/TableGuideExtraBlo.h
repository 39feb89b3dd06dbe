#pragma once
#include "tables/TableGuideExtra.h"

struct TableGuideExtraBlo {
  static TableGuideExtra* GetById(int guideId) { return tableGuideExtraDao.GetById(guideId); }
  static Rows<TableGuideExtra> GetAll() { return tableGuideExtraDao.CacheList(); }
};
