/*
 * Serves three tables of the limit challenge, by id or as whole lists.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableLimitChallengeLevel.h"
#include "tables/TableLimitChallengeReset.h"
#include "tables/TableLimitChallengeReward.h"

struct TableLimitChallengeBlo {
  static TableLimitChallengeLevel* GetLevelById(int id) { return tableLimitChallengeLevelDao.GetById(id); }
  static Rows<TableLimitChallengeLevel> GetLevels() { return tableLimitChallengeLevelDao.CacheList(); }
  // With rows 1 to 5, a sixth reset has no row of its own and gets row 5.
  static TableLimitChallengeReset* GetResetByTime(int resetNumber) {  // later ones cost what the last one does
    auto* reset = tableLimitChallengeResetDao.GetById(resetNumber);
    return reset ? reset : Last(tableLimitChallengeResetDao);
  }
  static Rows<TableLimitChallengeReward> GetAllRewards() { return tableLimitChallengeRewardDao.CacheList(); }
  // Places count from 1 and rows from 0, so place 1 reads row 0. This rests on the order of the
  // rows, not on their ids.
  static TableLimitChallengeReward* GetRewardById(int place) { return At(GetAllRewards(), place - 1); }
};
