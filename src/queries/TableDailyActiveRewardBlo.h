/*
 * Fetches daily activity rewards, one by its reward id or the complete list.
 */
#pragma once
#include "tables/TableDailyActiveReward.h"

struct TableDailyActiveRewardBlo {
  static TableDailyActiveReward* GetTableDailyActiveRewardById(int rewardId) {
    return tableDailyActiveRewardDao.GetById(rewardId);
  }
  static Rows<TableDailyActiveReward> GetTableDailyActiveRewardList() { return tableDailyActiveRewardDao.CacheList(); }
};
