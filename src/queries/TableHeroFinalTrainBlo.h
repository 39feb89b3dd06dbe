/*
 * Fetches a row of the final train table by its id.
 */
#pragma once
#include "tables/TableHeroFinalTrain.h"

struct TableHeroFinalTrainBlo {
  static TableHeroFinalTrain* GetTableHeroTrainById(int id) { return tableHeroFinalTrainDao.GetById(id); }
};
