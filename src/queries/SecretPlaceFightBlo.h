/*
 * Reads the tables of the secret place. A group id leads to the group's row and to the chapters
 * indexed under it, while conditions and recommended heroes have ids of their own. Score and rank
 * rewards come as whole tables, and GetRewardByPercent searches the latter for a matching band.
 */
#pragma once
#include "base/Find.h"
#include "tables/ItemStrings.h"
#include "tables/TableSecretPlaceFightChpater.h"
#include "tables/TableSecretPlaceFightChpaterGroup.h"
#include "tables/TableSecretPlaceFightCondition.h"
#include "tables/TableSecretPlaceFightRankReward.h"
#include "tables/TableSecretPlaceFightRecomandHero.h"
#include "tables/TableSecretPlaceFightScoreReward.h"

// The secret place: groups of chapters, each under a condition, fought for score and rank.
struct SecretPlaceFightBlo {
  // Takes the id of a group and gives its chapters; for a single chapter by its own id use
  // GetChpater.
  static Rows<TableSecretPlaceFightChpater> GetChapterTableById(int groupId) {
    return tableSecretPlaceFightChpaterDao.GetByOneIndex(groupId);
  }
  static TableSecretPlaceFightChpaterGroup* GetGroupTableById(int groupId) {
    return tableSecretPlaceFightChpaterGroupDao.GetById(groupId);
  }
  static TableSecretPlaceFightChpater* GetChpater(int id) { return tableSecretPlaceFightChpaterDao.GetById(id); }
  static TableSecretPlaceFightCondition* GetConditionById(int conditionId) {
    return tableSecretPlaceFightConditionDao.GetById(conditionId);
  }
  static std::string_view GetConditionDescById(int conditionId) {
    // The dash stands for a missing row only; an existing row gives its desc as it is.
    return FieldOr(GetConditionById(conditionId), &TableSecretPlaceFightCondition::desc, "-");
  }
  static TableSecretPlaceFightRecomandHero* GetRecomandHero(int heroId) {
    return tableSecretPlaceFightRecomandHeroDao.GetById(heroId);
  }
  static Rows<TableSecretPlaceFightScoreReward> GetAllScoreRewards() {
    return tableSecretPlaceFightScoreRewardDao.CacheList();
  }
  static Rows<TableSecretPlaceFightRankReward> GetAllRankRewards() {
    return tableSecretPlaceFightRankRewardDao.CacheList();
  }
  // Both ends of a band belong to it: one from 1 to 10 covers 10 but not 11. A value outside the
  // bands gives nullopt, which is distinct from a band whose reward list is empty.
  static std::optional<ItemList> GetRewardByPercent(int percentValue) {
    const auto* band = Find(GetAllRankRewards(), [=](const TableSecretPlaceFightRankReward& row) {
      return row.rankStart <= percentValue && percentValue <= row.rankEnd;
    });
    return band ? std::optional(CommonMethod::ParseItemBase(band->reward)) : std::nullopt;
  }

  // Its ranks have neither names nor icons.
  static std::string_view GetRankById(int /*rankId*/) { return "-"; }
  static std::string_view GetRankLvIcon(int /*rankId*/) { return ""; }
};
