/*
 * Reads the union fight from the map downwards. A map id leads through an index to its routes and
 * fortresses, a fortress type leads to a detail row, and a fortress detail id together with a
 * level leads to the row of that level. Promotions, buffs, flags and route details are reached by
 * id alone.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableUSFBuff.h"
#include "tables/TableUSFFlag.h"
#include "tables/TableUSFFortress.h"
#include "tables/TableUSFFortressDetail.h"
#include "tables/TableUSFFortressLevel.h"
#include "tables/TableUSFMap.h"
#include "tables/TableUSFPromotion.h"
#include "tables/TableUSFRoute.h"
#include "tables/TableUSFRouteDetail.h"

// The union fight: maps, routes, fortresses.
struct TableUnionFightBlo {
  static Rows<TableUSFMap> GetAllUnionFightMap() { return tableUSFMapDao.CacheList(); }
  static TableUSFMap* GetUnionFightMap(int id) { return tableUSFMapDao.GetById(id); }
  static TableUSFRoute* GetUnionFightRoute(int id) { return tableUSFRouteDao.GetById(id); }
  static Rows<TableUSFRoute> GetUnionFightRouteByMap(int mapId) { return tableUSFRouteDao.GetByOneIndex(mapId); }
  static TableUSFRouteDetail* GetUnionFightRouteDetail(int id) { return tableUSFRouteDetailDao.GetById(id); }
  static TableUSFFortress* GetUnionFightFortress(int id) { return tableUSFFortressDao.GetById(id); }
  static Rows<TableUSFFortress> GetUnionFightFortressByMap(int mapId) {
    return tableUSFFortressDao.GetByOneIndex(mapId);
  }
  static TableUSFFortressDetail* GetUnionFightFortressDetail(int id) { return tableUSFFortressDetailDao.GetById(id); }
  // The type is an index and not the row's id, so it may match several rows; the first one speaks
  // for the type.
  static TableUSFFortressDetail* GetUnionFightFortressDetailByFortressType(int type) {
    return First(tableUSFFortressDetailDao.GetByOneIndex(type));
  }
  // Both columns must match, so a level that the table does not list for this fortress gives no
  // row instead of the nearest one.
  static TableUSFFortressLevel* GetUnionFightFortressLevel(int fortressDetailId, int level) {
    return Find(tableUSFFortressLevelDao, &TableUSFFortressLevel::fortressDetailId, fortressDetailId,
                &TableUSFFortressLevel::level, level);
  }
  static TableUSFPromotion* GetUnionFightPromotion(int id) { return tableUSFPromotionDao.GetById(id); }
  static TableUSFBuff* GetUnionFightBuff(int buffId) { return tableUSFBuffDao.GetById(buffId); }
  static TableUSFFlag* GetUnionFightFlag(int id) { return tableUSFFlagDao.GetById(id); }
};
