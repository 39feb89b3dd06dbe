/*
 * Fetches a row of the hero train table by its id.
 */
#pragma once
#include "tables/TableHeroTrain.h"

struct TableHeroTrainBlo {
  static TableHeroTrain* GetTableHeroTrainById(int id) { return tableHeroTrainDao.GetById(id); }
};
