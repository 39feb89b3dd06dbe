/*
 * Searches the reward bars by bar id, or by activity type and stage. The queries for a type's name
 * and last bar build on the list that GetAllRewardByType filters out.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableQxDexActiveValueReward.h"

// Rewards for the activity of a collector, bar by bar.
struct TableQxDexActiveValueRewardBlo {
  static Rows<TableQxDexActiveValueReward> GetAll() { return tableQxDexActiveValueRewardDao.CacheList(); }
  static TableQxDexActiveValueReward* GetValueRewardData(int barId) {
    return Find(tableQxDexActiveValueRewardDao, &TableQxDexActiveValueReward::barId, barId);
  }
  static TableQxDexActiveValueReward* GetValueRewardData(int activeType, int stage) {
    return Find(tableQxDexActiveValueRewardDao, &TableQxDexActiveValueReward::activeType, activeType,
                &TableQxDexActiveValueReward::stage, stage);
  }
  static std::vector<TableQxDexActiveValueReward*> GetAllRewardByType(int activeType) {
    return All(tableQxDexActiveValueRewardDao, &TableQxDexActiveValueReward::activeType, activeType);
  }
  // The name is read from the first bar of the type, so the other bars' names have no effect; a
  // type without bars gives an empty name.
  static std::string_view GetActiveValueName(int activeType) {
    return FieldOr(First(GetAllRewardByType(activeType)), &TableQxDexActiveValueReward::activeValueName, {});
  }
  static int GetLastBarStage(int activeType) {
    return Largest(GetAllRewardByType(activeType), &TableQxDexActiveValueReward::stage, 0);
  }
  static TableQxDexActiveValueReward* GetLastBar(int activeType) {
    const int stage = GetLastBarStage(activeType);
    // Stages 1, 2 and 3 lead to the bar of stage 3. A highest stage of 0, as for a type without
    // bars, gives null.
    return stage > 0 ? GetValueRewardData(activeType, stage) : nullptr;
  }
  // Takes the last row of the whole table, whatever its type or stage.
  static TableQxDexActiveValueReward* GetLastRewardData() { return Last(tableQxDexActiveValueRewardDao); }
};
