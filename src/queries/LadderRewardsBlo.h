/*
 * Reads the reward and rank tables of the integral arena. Rank rewards, integral rewards and ranks
 * are each filtered by area type into a list of their own, while a single rank can also be fetched
 * by its id.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableIntegralArenaRankReward.h"
#include "tables/TableIntegralArenaReward.h"
#include "tables/TableIntegralRank.h"

struct LadderRewardsBlo {
  static std::vector<TableIntegralArenaRankReward*> GetRankRewards(int areaType) {
    return All(tableIntegralArenaRankRewardDao, &TableIntegralArenaRankReward::areaType, areaType);
  }
  static std::vector<TableIntegralArenaReward*> GetIntegralRewards(int areaType) {
    return All(tableIntegralArenaRewardDao, &TableIntegralArenaReward::areaType, areaType);
  }
  static std::vector<TableIntegralRank*> GetIntegralRank(int areaType) {
    return All(tableIntegralRankDao, &TableIntegralRank::areaType, areaType);
  }
  static TableIntegralRank* GetIntegralRankById(int id) { return tableIntegralRankDao.GetById(id); }
};
