/*
 * Fetches the experience row of a player level, its id.
 */
#pragma once
#include "tables/TablePlayerLevelExp.h"

struct TablePlayerLevelExpBlo {
  static TablePlayerLevelExp* GetPlayerLevelExpById(int level) { return tablePlayerLevelExpDao.GetById(level); }
};
