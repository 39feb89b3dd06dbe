/*
 * Answers lookups on ships, monster ships, regions, nav meshes, islands, buffs and skills, each
 * with one call to the dao of its table. The id of a ship, buff or skill leads to a single row,
 * while scene and region ids go through an index and lead to the rows that share them.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableABuff.h"
#include "tables/TableASkill.h"
#include "tables/TableKraMonsterShip.h"
#include "tables/TableKraRegion.h"
#include "tables/TableKraShip.h"
#include "tables/TableSeaAreaIslandInfo.h"
#include "tables/TableSeaAreaNavMesh.h"

// The Kra sea areas.
struct TableSeaAreaBlo {
  static TableKraShip* GetKraShipDataById(int shipId) { return tableKraShipDao.GetById(shipId); }
  static Rows<TableSeaAreaNavMesh> GetNavDataBySceneId(int sceneId) {
    return tableSeaAreaNavMeshDao.GetByOneIndex(sceneId);
  }
  static Rows<TableSeaAreaIslandInfo> GetAllIslandInfos() { return tableSeaAreaIslandInfoDao.CacheList(); }
  static Rows<TableSeaAreaIslandInfo> GetIslandInfoBySceneId(int sceneId) {
    return tableSeaAreaIslandInfoDao.GetByOneIndex(sceneId);
  }
  static Rows<TableKraRegion> GetRegion(int regionId) { return tableKraRegionDao.GetByOneIndex(regionId); }
  static TableABuff* GetBuffById(int id) { return tableABuffDao.GetById(id); }
  // An effect of 0 stands both for a buff without a row and for a row that holds 0.
  static int GetBuffEffectById(int id) { return FieldOr(tableABuffDao.GetById(id), &TableABuff::effectId, 0); }
  static TableASkill* GetASkillById(int id) { return tableASkillDao.GetById(id); }
  static TableKraMonsterShip* GetKraMonsterShip(int id) { return tableKraMonsterShipDao.GetById(id); }
};
