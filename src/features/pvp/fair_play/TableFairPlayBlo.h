#pragma once
#include "base/Find.h"
#include "tables/TableFairPlayHero.h"
#include "tables/TableFairPlaySeasonRankReward.h"
#include "tables/TableFairPlayTask.h"

struct TableFairPlayBlo {
  static Rows<TableFairPlaySeasonRankReward> GetAllSeasonRankRewards() {
    return tableFairPlaySeasonRankRewardDao.CacheList();
  }
  static std::vector<TableFairPlaySeasonRankReward*> GetseasonRankRewardsByStage(int seasonStage) {
    return All(tableFairPlaySeasonRankRewardDao, &TableFairPlaySeasonRankReward::seasonStage, seasonStage);
  }
  static TableFairPlayTask* GetTaskById(int id) { return tableFairPlayTaskDao.GetById(id); }
  static Rows<TableFairPlayHero> GetAllFairPlayHeros() { return tableFairPlayHeroDao.CacheList(); }
  static TableFairPlayHero* GetFairPlayHeroById(int fairPlayHeroId) {
    return tableFairPlayHeroDao.GetById(fairPlayHeroId);
  }
};
