/*
 * Tells whether a piece has a row in the level jump table.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableEquipLevelJump.h"

struct TableEquipLevelJumpBlo {
  static bool HasEquipLevelJump(int equipId) {
    return Find(tableEquipLevelJumpDao, &TableEquipLevelJump::equipId, equipId);
  }
};
