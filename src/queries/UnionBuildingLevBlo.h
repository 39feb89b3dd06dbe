/*
 * Looks up union building levels through the table's index by building type, so a query goes
 * through the rows of one type.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableUnionBuildingLev.h"

struct UnionBuildingLevBlo {
  static Rows<TableUnionBuildingLev> GetBuildingByType(int buildingType) {
    return tableUnionBuildingLevDao.GetByOneIndex(buildingType);
  }
  static TableUnionBuildingLev* GetBuildingById(int buildingType, int level) {
    return Find(tableUnionBuildingLevDao.GetByOneIndex(buildingType), &TableUnionBuildingLev::level, level);
  }
  static int GetBuildingMaxLevel(int buildingType) {
    /* The 0 is the answer for a type without rows. */
    return Largest(tableUnionBuildingLevDao.GetByOneIndex(buildingType), &TableUnionBuildingLev::level, 0);
  }
};
