/*
 * Joins the world maps with their sub-maps and finds sub-maps by scene or by id. If several
 * sub-maps match such a search, the last one of the file is taken.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableWorldMap.h"
#include "tables/TableWorldSubMap.h"

struct MapInfo {
  TableWorldMap* worldMap = nullptr;
  std::vector<TableWorldSubMap*> subMap;
};

// The world map and its sub-maps.
struct TableWorldMapBlo {
  // This is the id of the last row, which is the highest only if the file is in rising order.
  static int LastId() { return FieldOr(Last(tableWorldMapDao), &TableWorldMap::id, 0); }
  static TableWorldSubMap* GetCurMap(int sceneId) {
    return Last(All(tableWorldSubMapDao, &TableWorldSubMap::sceneId, sceneId));
  }
  static int GetSceneMapIdBySubMapId(int subMapId) {
    return FieldOr(Last(All(tableWorldSubMapDao, &TableWorldSubMap::id, subMapId)), &TableWorldSubMap::sceneId, 0);
  }
  // Searches the sub-map table once for each world map. A map without sub-maps is still listed,
  // with an empty subMap.
  static std::vector<MapInfo> GetWorldMapInfo() {
    std::vector<MapInfo> maps;
    for (auto* map : tableWorldMapDao)
      maps.push_back({map, All(tableWorldSubMapDao, &TableWorldSubMap::mapId, map->id)});
    return maps;
  }
  static bool SubWorldMapExist(int mapId) { return Find(tableWorldSubMapDao, &TableWorldSubMap::mapId, mapId); }
  static TableWorldMap* GetWorldMap(int id) { return tableWorldMapDao.GetById(id); }
  static Rows<TableWorldMap> GetAllMaps() { return tableWorldMapDao.CacheList(); }
};
