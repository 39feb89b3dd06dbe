/*
 * Answers lookups for the summer event from five config tables: times, flip rounds, flip cards,
 * tasks and active awards. A single row is reached through GetById, and a whole table through
 * CacheList. The rest match on fields: groupId ties rounds, cards, tasks and awards together, and
 * a round number narrows a group further. A caller typically goes from a group to its rounds, then
 * from a group and round to the cards. The struct holds no state, so calls may come in any order.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableSummerActivityActiveAward.h"
#include "tables/TableSummerActivityFlipCard.h"
#include "tables/TableSummerActivityFlipRound.h"
#include "tables/TableSummerActivityTask.h"
#include "tables/TableSummerActivityTime.h"

// The summer event: times, card flips, tasks and awards.
struct SummerActivityBlo {
  static TableSummerActivityTime* GetTime(int id) { return tableSummerActivityTimeDao.GetById(id); }
  static Rows<TableSummerActivityTime> GetAllTimes() { return tableSummerActivityTimeDao.CacheList(); }
  static TableSummerActivityFlipRound* GetFlipRound(int id) { return tableSummerActivityFlipRoundDao.GetById(id); }
  static Rows<TableSummerActivityFlipRound> GetAllFlipRounds() { return tableSummerActivityFlipRoundDao.CacheList(); }
  // Round numbers are matched together with the group, so two groups may both have a round 1
  // without being confused.
  static TableSummerActivityFlipRound* GetFlipRoundByGroupAndRound(int groupId, int round) {
    return Find(tableSummerActivityFlipRoundDao, &TableSummerActivityFlipRound::groupId, groupId,
                &TableSummerActivityFlipRound::round, round);
  }
  // The caller owns the returned vector, but its elements point at table rows, so they are not
  // private copies.
  static std::vector<TableSummerActivityFlipRound*> GetFlipRoundsByGroup(int groupId) {
    return All(tableSummerActivityFlipRoundDao, &TableSummerActivityFlipRound::groupId, groupId);
  }
  static TableSummerActivityFlipCard* GetFlipCard(int id) { return tableSummerActivityFlipCardDao.GetById(id); }
  static Rows<TableSummerActivityFlipCard> GetAllFlipCards() { return tableSummerActivityFlipCardDao.CacheList(); }
  // All three values must match on the same row; a cardId alone is not enough where it occurs
  // again in another round or group.
  static TableSummerActivityFlipCard* GetFlipCardByGroupRoundAndCardId(int groupId, int round, int cardId) {
    return Find(tableSummerActivityFlipCardDao, &TableSummerActivityFlipCard::groupId, groupId,
                &TableSummerActivityFlipCard::round, round, &TableSummerActivityFlipCard::cardId, cardId);
  }
  // Leaves cardId open, so it yields the full set from which GetFlipCardByGroupRoundAndCardId
  // picks one.
  static std::vector<TableSummerActivityFlipCard*> GetFlipCardsByGroupAndRound(int groupId, int round) {
    return All(tableSummerActivityFlipCardDao, &TableSummerActivityFlipCard::groupId, groupId,
               &TableSummerActivityFlipCard::round, round);
  }
  static TableSummerActivityTask* GetTask(int id) { return tableSummerActivityTaskDao.GetById(id); }
  static Rows<TableSummerActivityTask> GetAllTasks() { return tableSummerActivityTaskDao.CacheList(); }
  static std::vector<TableSummerActivityTask*> GetTasksByGroup(int groupId) {
    return All(tableSummerActivityTaskDao, &TableSummerActivityTask::groupId, groupId);
  }
  static TableSummerActivityActiveAward* GetActiveAward(int id) {
    return tableSummerActivityActiveAwardDao.GetById(id);
  }
  static Rows<TableSummerActivityActiveAward> GetAllActiveAwards() {
    return tableSummerActivityActiveAwardDao.CacheList();
  }
  static std::vector<TableSummerActivityActiveAward*> GetActiveAwardsByGroup(int groupId) {
    return All(tableSummerActivityActiveAwardDao, &TableSummerActivityActiveAward::groupId, groupId);
  }
};
