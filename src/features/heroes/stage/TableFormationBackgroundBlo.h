/*
 * Looks up the table row of a formation background by id.
 */
#pragma once
#include "tables/TableFormationBackground.h"

struct TableFormationBackgroundBlo {
  static TableFormationBackground* GetBG(int id) { return tableFormationBackgroundDao.GetById(id); }
};
