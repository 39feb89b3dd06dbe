/*
 * Looks up equipment, boxes, punch costs, suits and upgrades. GetTableEquip is the entry point for
 * ids that may be boxes, and the other methods each read one table directly.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableEquipBox.h"
#include "tables/TableEquipment.h"
#include "tables/TableEquipPunchCost.h"
#include "tables/TableEquipSuit.h"
#include "tables/TableEquipUpgrade.h"

struct TableEquipmentBlo {
  static TableEquipment* GetTableEquip(int id, bool noBox = false);  // of a box, the equipment that it holds
  static TableEquipBox* GetTableEquipBox(int id) { return tableEquipBoxDao.GetById(id); }
  // The index narrows the rows to one use level and position, and only those are searched for the
  // quality.
  static TableEquipPunchCost* GetPunchByLevelAndPosAndQuality(int useLevel, int position, int quality) {
    return Find(tableEquipPunchCostDao.GetByTwoIndex(useLevel, position), &TableEquipPunchCost::equipQuality, quality);
  }
  static TableEquipSuit* GetTableEquipSuit(int suitId) {
    return Find(tableEquipSuitDao, &TableEquipSuit::suitId, suitId);
  }
  static Rows<TableEquipment> GetAllEquipments() { return tableEquipmentDao.CacheList(); }
  // Gives the hero of a matching upgrade row, or 0 when the equipment has none.
  static int GetEquipUpgradeHeroIdByEquipId(int equipId) {
    return FieldOr(Find(tableEquipUpgradeDao, &TableEquipUpgrade::equipId, equipId), &TableEquipUpgrade::heroId, 0);
  }
  static std::vector<TableEquipUpgrade*> GetEquipUpgradeListByEquipId(int equipId) {
    auto upgrades = All(tableEquipUpgradeDao, &TableEquipUpgrade::equipId, equipId);
    // Sorts the local vector of pointers, so the table keeps its order. The sort is stable: rows
    // with the same upgradeLevel stay in the order in which they were collected.
    std::ranges::stable_sort(upgrades, {}, &TableEquipUpgrade::upgradeLevel);
    return upgrades;
  }
};
