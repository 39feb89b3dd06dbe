/*
 * Resolves an id that may name a piece of equipment or a box holding one.
 */
#include "queries/TableEquipmentBlo.h"

#include "base/Log.h"

TableEquipment* TableEquipmentBlo::GetTableEquip(int id, bool noBox) {
  auto* equipment = tableEquipmentDao.GetById(id);
  // Equipment wins when both tables know the id. With noBox a miss returns null here, without an
  // error in the log.
  if (equipment || noBox) return equipment;
  if (const auto* box = GetTableEquipBox(id)) {
    // Only a weight of exactly 100 selects the hero equipment; 99 or 0 gives the common one. The
    // result is null if that equipment has no row.
    return tableEquipmentDao.GetById(box->heroEquipWeight == 100 ? box->heroEquipId : box->commonEquipId);
  }
  Log::Error("表里找不到这个装备/装备箱子的id:{}", id);
  return nullptr;
}
