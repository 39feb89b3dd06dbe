/*
 * Finds a select effect or a select condition, each by id in its own table.
 */
#pragma once
#include "tables/TableSelectCondition.h"
#include "tables/TableSelectEffect.h"

struct TableSelectEffectBlo {
  static TableSelectEffect* GetTableSelectEffect(int id) { return tableSelectEffectDao.GetById(id); }
  static TableSelectCondition* GetTableSelectCondition(int id) { return tableSelectConditionDao.GetById(id); }
};
