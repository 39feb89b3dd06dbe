/*
 * Reads the tables of the festival battle pass. The session id ties them together: it is the key
 * of the session row, and levels, tasks and pay groups are picked by the sessionId in their own
 * rows.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableFestivalBattlePassGroup.h"
#include "tables/TableFestivalBattlePassLevel.h"
#include "tables/TableFestivalBattlePassSession.h"
#include "tables/TableFestivalBattlePassTask.h"

// The festival battle pass; a session is one run of it.
struct SVPassBlo {
  static TableFestivalBattlePassSession* GetSessionConf(int id) {
    return tableFestivalBattlePassSessionDao.GetById(id);
  }
  static std::vector<TableFestivalBattlePassLevel*> GetLevelConfs(int sessionId) {
    return All(tableFestivalBattlePassLevelDao, &TableFestivalBattlePassLevel::sessionId, sessionId);
  }
  static std::vector<TableFestivalBattlePassTask*> GetTaskConfs(int sessionId) {
    return All(tableFestivalBattlePassTaskDao, &TableFestivalBattlePassTask::sessionId, sessionId);
  }
  // Both the session and the pay value must match; otherwise the result is null.
  static TableFestivalBattlePassGroup* GetPayConf(int sessionId, int pay) {
    return Find(tableFestivalBattlePassGroupDao, &TableFestivalBattlePassGroup::sessionId, sessionId,
                &TableFestivalBattlePassGroup::pay, pay);
  }
};
