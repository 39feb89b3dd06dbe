/*
 * Finds an activity's table row by type; callers test for null.
 */
#pragma once
#include "tables/TableActivityData.h"

struct TableActivityDataBlo {
  static TableActivityData* GetActivityDataById(int typeId) { return tableActivityDataDao.GetById(typeId); }
};
