/*
 * Finds a scene object action by its id in the table.
 */
#pragma once
#include "tables/TableSceneObjectAction.h"

struct TableSceneObjectActionBlo {
  static TableSceneObjectAction* GetAction(int id) { return tableSceneObjectActionDao.GetById(id); }
};
