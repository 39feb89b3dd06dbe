/*
 * Gathers the lookups of the sea treasure: reward pools, luck values, play prices, battle ships
 * and positions. The hero, equip, ship and position pools are read by id, while the luck and
 * battle ship helpers boil a row down to one number. The open rewards and the price of a play take
 * more steps and are defined in the .cpp.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableEventFight.h"
#include "tables/TableHideTreasureEquipPool.h"
#include "tables/TableHideTreasureHeroPool.h"
#include "tables/TableHideTreasurePositionPool.h"
#include "tables/TableHideTreasureShipPool.h"
#include "tables/TableHideTreasureType.h"
#include "tables/TableLuckValueNode.h"
#include "tables/TableMissionDispatch.h"
#include "tables/TableMistyArea.h"
#include "tables/TableSeaAreaPosition.h"

// The sea treasure: rewards, luck, prices and places.
struct TableSeaTreasureBlo {
  static std::vector<std::string_view> GetRewardsAvailable();  // item texts of the pools open to the player's level
  static Rows<TableLuckValueNode> GetTableLuckValueNodes() { return tableLuckValueNodeDao.CacheList(); }
  static int GetMaxLuckValue() { return Largest(tableLuckValueNodeDao, &TableLuckValueNode::luckValue, 250); }
  // An unknown id gives 0, which cannot be told from a node whose luck value is 0.
  static int GetLuckValueById(int id) {
    return FieldOr(tableLuckValueNodeDao.GetById(id), &TableLuckValueNode::luckValue, 0);
  }
  static int GetCostDiamond(int type, int playTimes);  // later plays cost what the last one of the table does
  // Takes the first row whose playerLevel reaches the given level, so the rows must stand in
  // rising order: with rows for 10, 20 and 30, level 15 gets the ship of 20. A level above the
  // last row finds none and gets 0.
  static int GetPlayerBattleShipId(int playerLevel) {
    const auto* fight =
        Find(tableEventFightDao, [&](const TableEventFight& row) { return row.playerLevel >= playerLevel; });
    return FieldOr(fight, &TableEventFight::shipId, 0);
  }
  // Area and position pick the row together; should several rows share the pair, the first is
  // taken.
  static TableSeaAreaPosition* GetAreaPositionByAreaPos(int areaId, int positionId) {
    return First(tableSeaAreaPositionDao.GetByTwoIndex(areaId, positionId));
  }
  static Rows<TableMistyArea> GetMistyArea() { return tableMistyAreaDao.CacheList(); }
  static Rows<TableMissionDispatch> GetMissionDispatch() { return tableMissionDispatchDao.CacheList(); }
  static TableHideTreasureHeroPool* GetTreasureHeroPoolById(int heroId) {
    return tableHideTreasureHeroPoolDao.GetById(heroId);
  }
  static TableHideTreasureEquipPool* GetTreasureEquipPoolById(int equipId) {
    return tableHideTreasureEquipPoolDao.GetById(equipId);
  }
  static TableHideTreasureShipPool* GetTreasureShipPoolById(int shipId) {
    return tableHideTreasureShipPoolDao.GetById(shipId);
  }
  static TableHideTreasurePositionPool* GetTreasurePositionPoolById(int positionId) {
    return tableHideTreasurePositionPoolDao.GetById(positionId);
  }
  static TableHideTreasureType* GetTreasureTypeById(int type) { return tableHideTreasureTypeDao.GetById(type); }
};
