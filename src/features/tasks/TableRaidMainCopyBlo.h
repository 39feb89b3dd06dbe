#pragma once
#include "base/Find.h"
#include "tables/TableRaidRunMap.h"
#include "tables/TableRaidRunMapEnemyGroup.h"

struct TableRaidMainCopyBlo {
  static TableRaidRunMap* GetTableRaidRunMap(int runMapId) { return tableRaidRunMapDao.GetById(runMapId); }
  static bool GetRaidRunMapFightType(int runMapId);  // whether fights start by themselves
  static std::vector<TableRaidRunMapEnemyGroup*> GetTableRaidRunMapEnemyGroupMutex(int episodeId) {
    return All(tableRaidRunMapEnemyGroupDao, &TableRaidRunMapEnemyGroup::episodeId, episodeId,
               &TableRaidRunMapEnemyGroup::mutexBox, 0);
  }
  static TableRaidRunMapEnemyGroup* GetTableRaidRunMapGroup(int groupId) {
    return Find(tableRaidRunMapEnemyGroupDao, &TableRaidRunMapEnemyGroup::groupId, groupId,
                &TableRaidRunMapEnemyGroup::mutexBox, 0);
  }
};
