/*
 * Collects the war chess single PK rows that belong to one map.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableWarChessSinglePK.h"

struct TableWarChessSinglePKBlo {
  static std::vector<TableWarChessSinglePK*> GetWCSinglePKByMapId(int mapId) {
    return All(tableWarChessSinglePKDao, &TableWarChessSinglePK::mapId, mapId);
  }
};
