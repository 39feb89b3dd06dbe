/*
 * Finds a carnival reward's row by id; the hub skips null.
 */
#pragma once
#include "tables/TableCarnivalGroupReward.h"

struct TableCarnivalGroupRewardBlo {
  static TableCarnivalGroupReward* GetCarnivalExpReward(int id) { return tableCarnivalGroupRewardDao.GetById(id); }
};
