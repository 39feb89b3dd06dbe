/*
 * Filters the head icon table down to the rows of one area type.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableHeadIcon.h"

struct TableHeadIconBlo {
  static std::vector<TableHeadIcon*> GetHeadIconListByType(int areaType) {
    return All(tableHeadIconDao, &TableHeadIcon::areaType, areaType);
  }
};
