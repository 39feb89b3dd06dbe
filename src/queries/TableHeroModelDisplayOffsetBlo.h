/*
 * Fetches the display offset row of a model, with the model id serving as the row id.
 */
#pragma once
#include "tables/TableHeroModelDisplayOffset.h"

struct TableHeroModelDisplayOffsetBlo {
  static TableHeroModelDisplayOffset* GetTableHeroModelDisplayOffset(int modelId) {
    return tableHeroModelDisplayOffsetDao.GetById(modelId);
  }
};
