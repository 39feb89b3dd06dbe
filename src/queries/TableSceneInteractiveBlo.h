/*
 * Finds scene interactive objects by id, or by going from a scene area to the position that it
 * shares with them.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableSceneArea.h"
#include "tables/TableSceneInteractiveObj.h"

struct TableSceneInteractiveBlo {
  static TableSceneInteractiveObj* GetTableSceneInteractiveById(int id) {
    return tableSceneInteractiveObjDao.GetById(id);
  }
  static int GetIdBySceneAreaId(int sceneAreaId) {  // the last object of the file at the area's position, or -1
    // Area 0 skips the lookup and ends in -1, just like an id without a row.
    const auto* area = sceneAreaId ? tableSceneAreaDao.GetById(sceneAreaId) : nullptr;
    if (!area) return -1;
    const auto objects = All(tableSceneInteractiveObjDao, &TableSceneInteractiveObj::positionId, area->positionId);
    return FieldOr(Last(objects), &TableSceneInteractiveObj::id, -1);
  }
};
