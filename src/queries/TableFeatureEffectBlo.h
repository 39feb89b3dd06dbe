/*
 * Fetches a feature effect row by its id.
 */
#pragma once
#include "tables/TableFeatureEffect.h"

struct TableFeatureEffectBlo {
  static TableFeatureEffect* GetTableFeatureEffect(int id) { return tableFeatureEffectDao.GetById(id); }
};
