/*
 * Serves as the entry point to the scene tables. Most methods pass a key to one table: an id gives
 * a single row, and an index or a filter on the scene gives a list. A few chain two tables, such
 * as a scene's extra row to its default area, or a resource to its details.
 */
#pragma once
#include "base/Find.h"
#include "base/maths/Vectors.h"
#include "tables/TableScene.h"
#include "tables/TableSceneArea.h"
#include "tables/TableSceneAutoGather.h"
#include "tables/TableSceneClient.h"
#include "tables/TableSceneDogz.h"
#include "tables/TableSceneEvent.h"
#include "tables/TableSceneExtra.h"
#include "tables/TableSceneMonster.h"
#include "tables/TableSceneMonsterArea.h"
#include "tables/TableSceneMounts.h"
#include "tables/TableSceneNpc.h"
#include "tables/TableSceneNpcExtra.h"
#include "tables/TableScenePath.h"
#include "tables/TableSceneResource.h"
#include "tables/TableSceneResourceDetail.h"
#include "tables/TableSceneSeaPort.h"

// Scenes with their client settings, areas, people, monsters and resources.
struct TableSceneBlo {
  static TableScene* GetTableScene(int sceneId) { return tableSceneDao.GetById(sceneId); }
  static std::vector<TableScene*> GetTableSceneByType(int type) { return All(tableSceneDao, &TableScene::type, type); }
  // An unknown scene gives -1, so callers must not use the result as a region id unchecked.
  static int GetRegionIdBySceneId(int sceneId) {
    return FieldOr(tableSceneDao.GetById(sceneId), &TableScene::regionId, -1);
  }
  static TableSceneExtra* GetTableSceneExtra(int sceneId) { return tableSceneExtraDao.GetById(sceneId); }

  static Rows<TableSceneClient> GetTotalTableSceneClient() { return tableSceneClientDao.CacheList(); }
  static TableSceneClient* GetTableSceneClient(int id) { return tableSceneClientDao.GetById(id); }
  // The client table is indexed by scene name; of several rows with one name the first is taken.
  static TableSceneClient* GetTableSceneClientBySceneName(std::string_view sceneName) {
    return First(tableSceneClientDao.GetByOneIndex(sceneName));
  }
  static void GetMiniMapGroup(int id, std::vector<std::string>& group);  // adds to what the list holds

  static Rows<TableSceneArea> GetTotalTableSceneArea() { return tableSceneAreaDao.CacheList(); }
  // A position id is looked up together with its scene, so the same number can stand for different
  // places in different scenes. GetTableSceneAreaById takes the area's own id instead.
  static TableSceneArea* GetTableSceneArea(int sceneId, int positionId) {
    return First(tableSceneAreaDao.GetByTwoIndex(sceneId, positionId));
  }
  static TableSceneArea* GetTableSceneAreaById(int id) { return tableSceneAreaDao.GetById(id); }
  // Goes through the extra row, which names the default position: with defaultPosId 3 it looks up
  // area 3 of this scene. A scene without an extra row gives null.
  static TableSceneArea* GetDefaultSceneAreaOfScene(int sceneId) {
    const auto* extra = GetTableSceneExtra(sceneId);
    return extra ? GetTableSceneArea(sceneId, extra->defaultPosId) : nullptr;
  }
  static Rows<TableScenePath> GetTotalTableScenePath() { return tableScenePathDao.CacheList(); }

  static Rows<TableSceneNpc> GetTotalTableSceneNpc() { return tableSceneNpcDao.CacheList(); }
  static TableSceneNpc* GetTableSceneNpc(int npcId) { return tableSceneNpcDao.GetById(npcId); }
  // Needs both the type and the scene to match and gives one row, even if the scene has several
  // such people.
  static TableSceneNpc* GetTableSceneNpcByType(int type, int sceneId) {
    return Find(tableSceneNpcDao, &TableSceneNpc::type, type, &TableSceneNpc::sceneId, sceneId);
  }
  static Rows<TableSceneNpcExtra> GetTotalTableSceneNpcExtra() { return tableSceneNpcExtraDao.CacheList(); }
  static TableSceneNpcExtra* GetTableSceneNpcExtra(int npcId) { return tableSceneNpcExtraDao.GetById(npcId); }
  // Events are keyed by name, unlike the other single lookups here, which use numbers or a scene's
  // name.
  static TableSceneEvent* GetTableSceneEvent(std::string_view eventName) {
    return tableSceneEventDao.GetById(eventName);
  }
  static TableSceneMonster* GetTableSceneMonster(int monsterId) { return tableSceneMonsterDao.GetById(monsterId); }
  static TableSceneMonsterArea* GetTableSceneMonsterAreaById(int id) { return tableSceneMonsterAreaDao.GetById(id); }
  static Rows<TableSceneMonsterArea> GetTotalTableSceneMonsterArea() { return tableSceneMonsterAreaDao.CacheList(); }

  static TableSceneResource* GetTableSceneResource(int resourceId) { return tableSceneResourceDao.GetById(resourceId); }
  static TableSceneResourceDetail* GetTableSceneResourceDetail(int detailId) {
    return tableSceneResourceDetailDao.GetById(detailId);
  }
  // Details come in the order in which the resource's content lists them. The list may be shorter
  // than the content, or empty, when an entry cannot be resolved.
  static std::vector<TableSceneResourceDetail*> GetAllResourceDetailByResourceId(int resourceId);
  // Filters the resource table by scene; the rows' own ids then lead to their details through
  // GetAllResourceDetailByResourceId.
  static std::vector<TableSceneResource*> GetSceneResource(int sceneId) {
    return All(tableSceneResourceDao, &TableSceneResource::sceneId, sceneId);
  }
  // Takes the id of one gathering row, whereas GetSceneAutoGather below takes a scene id and gives
  // its rows. Both are ints, so the compiler does not catch a mix-up.
  static TableSceneAutoGather* GetSceneAutoGatherById(int id) { return tableSceneAutoGatherDao.GetById(id); }
  static Rows<TableSceneAutoGather> GetSceneAutoGather(int sceneId) {
    return tableSceneAutoGatherDao.GetByOneIndex(sceneId);
  }
  static TableSceneDogz* GetSceneDogzById(int dogzId) { return tableSceneDogzDao.GetById(dogzId); }
  static TableSceneMounts* GetSceneMountsById(int id) { return tableSceneMountsDao.GetById(id); }
  static Vec3 GetSpawn(int) { return {}; }
  // Takes a scene id and gives a list; despite its plural name, GetSeaPortsById takes a port's row
  // id and gives one row.
  static Rows<TableSceneSeaPort> GetSeaPortsBySceneId(int sceneId) {
    return tableSceneSeaPortDao.GetByOneIndex(sceneId);
  }
  static TableSceneSeaPort* GetSeaPortsById(int id) { return tableSceneSeaPortDao.GetById(id); }
};
