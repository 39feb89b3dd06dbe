/*
 * Finds a foot print area row, with the area type serving as its id.
 */
#pragma once
#include "tables/TableSceneFootPrintArea.h"

struct TableSceneFootPrintAreaBlo {
  static TableSceneFootPrintArea* GetTableSceneFootPrintArea(int areaType) {
    return tableSceneFootPrintAreaDao.GetById(areaType);
  }
};
