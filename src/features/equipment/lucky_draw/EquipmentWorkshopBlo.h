/*
 * Reads the workshop table, whole or by id; MotionSystem passes a draw's grade as that id.
 */
#pragma once
#include "tables/TableEquipmentWorkshop.h"

struct EquipmentWorkshopBlo {
  static Rows<TableEquipmentWorkshop> GetEquipLuckUIAsset() { return tableEquipmentWorkshopDao.CacheList(); }
  static TableEquipmentWorkshop* GetEquipmentWorkshopById(int equipLuckLevel) {
    return tableEquipmentWorkshopDao.GetById(equipLuckLevel);
  }
};
