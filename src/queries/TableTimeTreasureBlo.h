/*
 * Links the types of time-limited treasure to their rewards. A type can be found by its id or by
 * the item it costs, and reward rows are chosen by type: all of them, the one of a day, or all
 * joined into one text.
 */
#pragma once
#include "base/Find.h"
#include "base/Text.h"
#include "tables/TableTimeLimitTreasureReward.h"
#include "tables/TableTimeLimitTreasureType.h"

// The time-limited treasure.
struct TableTimeTreasureBlo {
  static Rows<TableTimeLimitTreasureType> GetTreasureTypesList() { return tableTimeLimitTreasureTypeDao.CacheList(); }
  static TableTimeLimitTreasureType* GetTreasureTypeConf(int id) { return tableTimeLimitTreasureTypeDao.GetById(id); }
  // 0 means that no type costs this item; if several do, the first of the file is taken.
  static int GetTreasureTypeIdByItemId(int itemId) {
    return FieldOr(Find(tableTimeLimitTreasureTypeDao, &TableTimeLimitTreasureType::CostItem, itemId),
                   &TableTimeLimitTreasureType::id, 0);
  }
  static std::vector<TableTimeLimitTreasureReward*> GetRewardConfsByTreasureType(int type) {
    return All(tableTimeLimitTreasureRewardDao, &TableTimeLimitTreasureReward::type, type);
  }
  static TableTimeLimitTreasureReward* GetTreasureRewardDataByTypeAndDay(int type, int day) {
    return Find(tableTimeLimitTreasureRewardDao, &TableTimeLimitTreasureReward::type, type,
                &TableTimeLimitTreasureReward::day, day);
  }
  // Rows with the rewards "a", "b" and "c" give "a;b;c".
  static std::string GetTreasureRewardByType(int type) {
    return text::Join(Each(GetRewardConfsByTreasureType(type), &TableTimeLimitTreasureReward::reward), ";");
  }
};
