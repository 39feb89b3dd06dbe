/*
 * Gives the win conditions indexed under a run map.
 */
#pragma once
#include "tables/TableRaidRunMapWinCondition.h"

struct MainStoryRaidWinConditionBlo {
  static Rows<TableRaidRunMapWinCondition> GetStoryWinCondition(int runMapId) {
    return tableRaidRunMapWinConditionDao.GetByOneIndex(runMapId);
  }
};
