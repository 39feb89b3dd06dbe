/*
 * Fetches an achievement's row from its table by id.
 */
#pragma once
#include "tables/TableAchievement.h"

struct TableAchievementBlo {
  static TableAchievement* GetTableAchievement(int id) { return tableAchievementDao.GetById(id); }
};
