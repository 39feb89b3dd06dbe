/*
 * Fetches a bounty hunt boss row by its id.
 */
#pragma once
#include "tables/TableBountyHuntBoss.h"

struct TableBountyHuntBossBlo {
  static TableBountyHuntBoss* GetTableBountyHuntBossById(int bossId) { return tableBountyHuntBossDao.GetById(bossId); }
};
