/*
 * Finds a scriptable model row, with the model id as key.
 */
#pragma once
#include "tables/TableScriptableModel.h"

struct TableScriptableModelBlo {
  static TableScriptableModel* GetModelDataById(int modelId) { return tableScriptableModelDao.GetById(modelId); }
};
