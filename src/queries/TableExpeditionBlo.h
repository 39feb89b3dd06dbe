/*
 * Reads the expedition tables: missions, condition types, levels, mission conditions and mission
 * names. Those are plain lookups by id, apart from the full mission list. The refresh price is the
 * exception, since it is searched for by refresh count.
 */
#pragma once
#include "tables/TableExpeditionConditionType.h"
#include "tables/TableExpeditionLevel.h"
#include "tables/TableExpeditionMission.h"
#include "tables/TableExpeditionMissionCondition.h"
#include "tables/TableExpeditionMissionName.h"
#include "tables/TableRefreshCost.h"

// The nautical expedition.
struct TableExpeditionBlo {
  static Rows<TableExpeditionMission> GetAll() { return tableExpeditionMissionDao.CacheList(); }
  static TableExpeditionMission* GetTableExpeditionMissionById(int missionId) {
    return tableExpeditionMissionDao.GetById(missionId);
  }
  static TableExpeditionConditionType* GetTableExpeditionConditionType(int conditionType) {
    return tableExpeditionConditionTypeDao.GetById(conditionType);
  }
  static TableExpeditionLevel* GetTableExpeditionLevel(int level) { return tableExpeditionLevelDao.GetById(level); }
  static TableExpeditionMissionCondition* GetTableExpeditionMissionConditions(int id) {
    return tableExpeditionMissionConditionDao.GetById(id);
  }
  static TableExpeditionMissionName* GetTableExpeditionMissionName(int id) {
    return tableExpeditionMissionNameDao.GetById(id);
  }
  // With counts 1, 2 and 3 in the table, 2 gives the second row and 7 the third. A count of 0
  // would also give the third, as no row matches it. The result is null if there is no expedition
  // row.
  static TableRefreshCost* GetExpeditionRefreshCost(int refreshCount);
};
