#pragma once
#include "tables/TableGuideStepExtra.h"

struct TableGuideStepExtraBlo {
  static TableGuideStepExtra* GetByTag(int tag) { return tableGuideStepExtraDao.GetById(tag); }
  static Rows<TableGuideStepExtra> GetAll() { return tableGuideStepExtraDao.CacheList(); }
};
