/*
 * Looks up activity entrances by type id, either as the row itself or as a yes or no.
 */
#pragma once
#include "tables/TableActivityEntrance.h"

struct TableActivityEntranceBlo {
  static TableActivityEntrance* GetActivityEntranceData(int typeId) { return tableActivityEntranceDao.GetById(typeId); }
  /* The pointer converts to bool, so true means only that a row exists for the type; no field of
     it is read. */
  static bool GetActivityEntranceState(int typeId) { return tableActivityEntranceDao.GetById(typeId); }
};
