/*
 * Fetches the reward bands of one captain through the index of their table.
 */
#pragma once
#include "tables/TableBountyHuntBossReward.h"

struct TableBountyHuntBossRewardBlo {
  static Rows<TableBountyHuntBossReward> GetTableBountHuntBossByOneIndex(int bossId) {
    return tableBountyHuntBossRewardDao.GetByOneIndex(bossId);
  }
};
