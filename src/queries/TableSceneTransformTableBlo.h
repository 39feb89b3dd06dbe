/*
 * Gives scene transform points, either the whole cached list or the one row with a given id.
 */
#pragma once
#include "tables/TableSceneTransformPoint.h"

struct TableSceneTransformTableBlo {
  static Rows<TableSceneTransformPoint> GetTotalTableSceneTransformPoint() {
    return tableSceneTransformPointDao.CacheList();
  }
  static TableSceneTransformPoint* GetPointDataById(int id) { return tableSceneTransformPointDao.GetById(id); }
};
