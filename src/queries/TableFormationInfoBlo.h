/*
 * Reads formations, their positions, their level rows, assist heroes and upgrade items. Level data
 * goes through an index on the formation id: GetFormationLvInfos gives all rows of a formation,
 * and the other level lookups pick one of them. Two of these depend on the rows standing in
 * ascending level order.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableFormation.h"
#include "tables/TableFormationLev.h"
#include "tables/TableFormationPos.h"
#include "tables/TableFormationUpgradeItem.h"
#include "tables/TableHeroAssist.h"

// Formations, their positions and what each level gives.
struct TableFormationInfoBlo {
  static Rows<TableFormation> GetAll() { return tableFormationDao.CacheList(); }
  static TableFormation* GetFromationById(int formationId) { return tableFormationDao.GetById(formationId); }
  static std::vector<int> GetIndexByFormationId(int formationId) {
    return Each(tableFormationPosDao.GetByOneIndex(formationId), &TableFormationPos::pos);
  }
  static Rows<TableFormationLev> GetFormationLvInfos(int formationId) {
    return tableFormationLevDao.GetByOneIndex(formationId);
  }
  static TableFormationLev* GetFormationLvInfo(int formationId, int level) {
    return Find(tableFormationLevDao.GetByOneIndex(formationId), &TableFormationLev::level, level);
  }
  // Finds the first level row whose assistHeroNum exceeds the position. With 0, 1, 1 and 2 assist
  // heroes on four levels, position 0 gives the second row and position 1 the fourth. Rows must be
  // in level order for this to be the level that unlocks the position.
  static TableFormationLev* GetFormationLvInfoByPos(int formationId, int position) {  // assist positions count from 0
    return Find(GetFormationLvInfos(formationId),
                [&](const TableFormationLev& row) { return row.assistHeroNum > position; });
  }
  // The last row stands for the full level, so a new level must be added after the others.
  static TableFormationLev* GetFullLvFormatonInfo(int formationId) { return Last(GetFormationLvInfos(formationId)); }
  // Reads the count from the full level's row rather than searching for the largest, and gives 0
  // for a formation without level rows.
  static int GetMaxSubHeroNum(int formationId) {
    return FieldOr(GetFullLvFormatonInfo(formationId), &TableFormationLev::assistHeroNum, 0);
  }
  static Rows<TableHeroAssist> GetTableHeroAssistsByHeroId(int heroId) {
    return tableHeroAssistDao.GetByOneIndex(heroId);
  }
  static TableHeroAssist* GetTableHeroAssistByAssistId(int id) { return tableHeroAssistDao.GetById(id); }
  static Rows<TableFormationUpgradeItem> GetAllUpgradeItems() { return tableFormationUpgradeItemDao.CacheList(); }
  static TableFormationUpgradeItem* GetUpgradeItem(int itemId) {
    return First(tableFormationUpgradeItemDao.GetByOneIndex(itemId));
  }
};
