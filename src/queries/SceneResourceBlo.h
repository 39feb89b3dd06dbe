/*
 * Gives the resources indexed under a scene, a single resource by its own id, or the whole table.
 */
#pragma once
#include "tables/TableSceneResource.h"

struct SceneResourceBlo {
  static Rows<TableSceneResource> GetResourcesBySceneId(int sceneId) {
    return tableSceneResourceDao.GetByOneIndex(sceneId);
  }
  static TableSceneResource* GetResourceById(int id) { return tableSceneResourceDao.GetById(id); }
  static Rows<TableSceneResource> GetAllResources() { return tableSceneResourceDao.CacheList(); }
};
