/*
 * Fetches the row of one scene effect by its id.
 */
#pragma once
#include "tables/TableSceneEffect.h"

struct TableSceneEffectBlo {
  static TableSceneEffect* GetTableSceneEffect(int sceneEffectId) { return tableSceneEffectDao.GetById(sceneEffectId); }
};
