/*
 * Reads the tables behind unions, their buildings and what their members can use. Where an id is
 * enough, the dao is asked directly; rows that differ by level, such as those of batteries,
 * buildings and skills, are searched for by owner and level together. A search by skill alone
 * gives the first row of that skill, whichever level it has.
 */
#pragma once
#include "base/Find.h"
#include "protocol/common.h"
#include "tables/ItemStrings.h"
#include "tables/TableUnionBattery.h"
#include "tables/TableUnionBatteryLev.h"
#include "tables/TableUnionBatterySkill.h"
#include "tables/TableUnionBuilding.h"
#include "tables/TableUnionBuildingLev.h"
#include "tables/TableUnionCommandHelp.h"
#include "tables/TableUnionControlCenterSkill.h"
#include "tables/TableUnionLev.h"
#include "tables/TableUnionPrayFrag.h"
#include "tables/TableUnionPrayFragNum.h"
#include "tables/TableUnionSceneType.h"
#include "tables/TableUnionStoreroomDonate.h"
#include "tables/TableUnionStoreroomGuard.h"
#include "tables/TableUnionTrainRoomSkill.h"
#include "tables/TableUnionTRStrategy.h"

// Unions: levels, buildings, batteries, skills, storeroom and prayers.
struct TableUnionInfoBlo {
  static Rows<TableUnionSceneType> GetAllUnionScene() { return tableUnionSceneTypeDao.CacheList(); }
  // Goes by the type column and not by the row's id; with several rows of one type, the first is
  // returned.
  static TableUnionSceneType* GetUnionScene(int type) {
    return Find(tableUnionSceneTypeDao, &TableUnionSceneType::type, type);
  }
  static TableUnionBattery* GetUnionBattery(int batteryId) { return tableUnionBatteryDao.GetById(batteryId); }
  // Both columns are compared, so battery 2 at level 3 is not mixed up with battery 3 at level 2,
  // and a level beyond the table finds nothing.
  static TableUnionBatteryLev* GetBatteryLev(int batteryId, int batteryLev) {
    return Find(tableUnionBatteryLevDao, &TableUnionBatteryLev::batteryId, batteryId, &TableUnionBatteryLev::batteryLev,
                batteryLev);
  }
  static std::vector<TableUnionBatterySkill*> GetBatterySkillsByBatteryId(int batteryId) {
    return All(tableUnionBatterySkillDao, &TableUnionBatterySkill::batteryId, batteryId);
  }
  // Gives the row of a building type at one level, while GetUnionBuilding gives the row that is
  // keyed by the type alone.
  static TableUnionBuildingLev* GetUnionUnionBuild(int buildingType, int level) {
    return Find(tableUnionBuildingLevDao, &TableUnionBuildingLev::buildingType, buildingType,
                &TableUnionBuildingLev::level, level);
  }
  static TableUnionBuilding* GetUnionBuilding(int buildingType) { return tableUnionBuildingDao.GetById(buildingType); }
  static TableUnionLev* GetUnionLevel(int level) { return tableUnionLevDao.GetById(level); }
  // Compares the level column instead of counting rows, so gaps between the levels do not change
  // the result.
  static int GetMaxUnionLevel() { return Largest(tableUnionLevDao, &TableUnionLev::level, 0); }
  // The fund is kept as text and parsed on each call. An unknown level hands the parser an empty
  // default, so the item is then whatever ParseItemBaseOne makes of that.
  static msg::ItemBase GetUnionMaintainFund(int level) {
    return CommonMethod::ParseItemBaseOne(FieldOr(GetUnionLevel(level), &TableUnionLev::maintainFund, {}));
  }
  // The row may be of any level, so values that change with the level should come from
  // GetUnionTrainRoomSkillByIdAndLevel.
  static TableUnionTrainRoomSkill* GetUnionTrainRoomSkillById(int skillId) {
    return Find(tableUnionTrainRoomSkillDao, &TableUnionTrainRoomSkill::skillId, skillId);
  }
  static TableUnionTrainRoomSkill* GetUnionTrainRoomSkillByIdAndLevel(int skillId, int level) {
    return Find(tableUnionTrainRoomSkillDao, &TableUnionTrainRoomSkill::skillId, skillId,
                &TableUnionTrainRoomSkill::level, level);
  }
  static TableUnionControlCenterSkill* GetTableUnionControlCenterSkillBySkillId(int skillId) {
    return Find(tableUnionControlCenterSkillDao, &TableUnionControlCenterSkill::skillId, skillId);
  }
  // The level must match exactly: a skill with rows for 1 to 5 has none for 6.
  static TableUnionControlCenterSkill* GetUnionControlCenterSkillByIdAndLevel(int skillId, int level) {
    return Find(tableUnionControlCenterSkillDao, &TableUnionControlCenterSkill::skillId, skillId,
                &TableUnionControlCenterSkill::level, level);
  }
  static TableUnionStoreroomDonate* GetUnionDonate(int id) { return tableUnionStoreroomDonateDao.GetById(id); }
  // The building level is itself the id of a guard row, so no column has to be searched.
  static TableUnionStoreroomGuard* GetUnionGuard(int buildingLev) {
    return tableUnionStoreroomGuardDao.GetById(buildingLev);
  }
  static TableUnionTRStrategy* GetUnionTRStrategyById(int strategyId) {
    return tableUnionTRStrategyDao.GetById(strategyId);
  }
  static TableUnionCommandHelp* GetCommandHelp(int id) { return tableUnionCommandHelpDao.GetById(id); }
  static Rows<TableUnionPrayFrag> GetAllUnionPrayFrag() { return tableUnionPrayFragDao.CacheList(); }
  static TableUnionPrayFrag* GetUnionPrayFragById(int id) { return tableUnionPrayFragDao.GetById(id); }
  // The fragId is a column of its own beside the row's id, so the two numbers must not be swapped
  // between this method and GetUnionPrayFragById.
  static TableUnionPrayFrag* GetUnionPrayFragByFragId(int fragId) {
    return Find(tableUnionPrayFragDao, &TableUnionPrayFrag::fragId, fragId);
  }
  static TableUnionPrayFragNum* GetUnionPrayFragNumById(int id) { return tableUnionPrayFragNumDao.GetById(id); }
};
