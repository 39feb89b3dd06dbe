/*
 * Fetches the bot monster rows of a scene by its id.
 */
#pragma once
#include "tables/TableSceneBotMonster.h"

struct TableSceneBotMonsterBlo {
  static Rows<TableSceneBotMonster> GetSceneBotMonstersByIndex(int sceneId) {
    return tableSceneBotMonsterDao.GetByOneIndex(sceneId);
  }
};
