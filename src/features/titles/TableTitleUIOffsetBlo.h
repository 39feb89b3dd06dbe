#pragma once
#include "base/Find.h"
#include "tables/TableTitleUIOffSet.h"

// Where a title stands above a model.
struct TableTitleUIOffsetBlo {
  static float GetTitleOffsetX(int modelId) {
    return FieldOr(tableTitleUIOffSetDao.GetById(modelId), &TableTitleUIOffSet::titleX, 0);
  }
  static float GetTitleOffsetY(int modelId) {
    return FieldOr(tableTitleUIOffSetDao.GetById(modelId), &TableTitleUIOffSet::titleY, 250);
  }
  static float GetTitleScale(int modelId) {
    return FieldOr(tableTitleUIOffSetDao.GetById(modelId), &TableTitleUIOffSet::titleScale, 1);
  }
};
