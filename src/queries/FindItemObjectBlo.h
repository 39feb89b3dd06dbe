/*
 * Reads the objects to be found, singly by their own id or together by the copy they belong to.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableFindItemObject.h"

struct FindItemObjectBlo {
  static TableFindItemObject* GetObjectById(int objectId) { return tableFindItemObjectDao.GetById(objectId); }
  static std::vector<TableFindItemObject*> GetObjectsByCopyId(int copyId) {
    return All(tableFindItemObjectDao, &TableFindItemObject::copyId, copyId);
  }
};
