/*
 * Reads the tables behind explore bosses. An explore boss row leads through its BossInfoId to the
 * boss info row, and skill rows are fetched from a list of ids. The other lookups go straight to
 * one table, by id for a single row or through CacheList for the whole.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableBossInfo.h"
#include "tables/TableBossSkillInfo.h"
#include "tables/TableExploreBoss.h"
#include "tables/TableExploreExtraConditionPool.h"
#include "tables/TableExploreExtraScore.h"
#include "tables/TableExploreRankReward.h"
#include "tables/TableHero.h"
#include "tables/TableHeroSceneAction.h"
#include "tables/TableRaidStarContion.h"
#include "tables/TableSailorModel.h"

// Explore bosses: what they are, what is asked and what is earned.
struct ExploreDataBlo {
  static TableExploreBoss* GetExploreBossById(int bossId) { return tableExploreBossDao.GetById(bossId); }
  static Rows<TableExploreBoss> GetExploreBossList() { return tableExploreBossDao.CacheList(); }
  // Gives a list of one row, or an empty list when the boss or its info is missing, so callers can
  // loop without a null check.
  static std::vector<TableBossInfo*> GetExploreBossInfos(int bossId) {
    auto* info = GetBossInfoById(FieldOr(GetExploreBossById(bossId), &TableExploreBoss::BossInfoId, 0));
    return info ? std::vector{info} : std::vector<TableBossInfo*>();
  }
  // Expects the id of a boss info row, as held in BossInfoId, not that of an explore boss.
  static TableBossInfo* GetBossInfoById(int bossId) { return tableBossInfoDao.GetById(bossId); }
  static std::vector<TableBossSkillInfo*> GetBossSkillInfosByParam(std::span<const int> skillIds) {
    std::vector<TableBossSkillInfo*> skills;
    for (const int id : skillIds) {
      // Unknown ids are dropped, so the result can be shorter than skillIds and its positions need
      // not match.
      if (auto* skill = tableBossSkillInfoDao.GetById(id)) skills.push_back(skill);
    }
    return skills;
  }
  static TableRaidStarContion* GetConditionById(int conditionType) {
    return tableRaidStarContionDao.GetById(conditionType);
  }
  static TableExploreExtraConditionPool* GetExploreExtraConditionById(int id) {
    return tableExploreExtraConditionPoolDao.GetById(id);
  }
  static TableExploreExtraScore* GetExploreExtraScoreById(int id) { return tableExploreExtraScoreDao.GetById(id); }
  static Rows<TableExploreExtraScore> GetExploreExtraScore() { return tableExploreExtraScoreDao.CacheList(); }
  static Rows<TableExploreRankReward> GetAllRankRewards() { return tableExploreRankRewardDao.CacheList(); }
  static TableHero* GetHeroById(int heroId) { return tableHeroDao.GetById(heroId); }
  static TableSailorModel* GetHeroModelById(int modelId) { return tableSailorModelDao.GetById(modelId); }
  static TableHeroSceneAction* GetHeroSceneAction(int id) { return tableHeroSceneActionDao.GetById(id); }
};
