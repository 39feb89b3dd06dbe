/*
 * Finds the tap areas of the find-item pictures, one by its own id or all that belong to an
 * object.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableFindItemObjectArea.h"

struct FindItemObjectAreaBlo {
  static TableFindItemObjectArea* GetAreaById(int areaId) { return tableFindItemObjectAreaDao.GetById(areaId); }
  static std::vector<TableFindItemObjectArea*> GetAreasByObjectId(int objectId) {
    return All(tableFindItemObjectAreaDao, &TableFindItemObjectArea::objectId, objectId);
  }
};
