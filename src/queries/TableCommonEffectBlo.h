/*
 * Fetches a common effect row by its effect id.
 */
#pragma once
#include "tables/TableCommonEffect.h"

struct TableCommonEffectBlo {
  static TableCommonEffect* GetTableCommonEffect(int effectId) { return tableCommonEffectDao.GetById(effectId); }
};
