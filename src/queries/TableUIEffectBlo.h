/*
 * Finds a UI effect row by its id in the table.
 */
#pragma once
#include "tables/TableUIEffect.h"

struct TableUIEffectBlo {
  static TableUIEffect* GetTableUIEffect(int effectId) { return tableUIEffectDao.GetById(effectId); }
};
