/*
 * Reads ships and what hangs on them, with the ship id as the main link. Maker, particle and trade
 * reward rows use it as their own id, property rates and sea-area skills are indexed by it, and
 * skills and refits are searched for it. A skill or refit of one level needs both numbers to
 * match, while the active skills take each level up to the given one.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableSeaAreaShipSkill.h"
#include "tables/TableShip.h"
#include "tables/TableShipMaker.h"
#include "tables/TableShipModel.h"
#include "tables/TableShipParticle.h"
#include "tables/TableShipProp.h"
#include "tables/TableShipPropRate.h"
#include "tables/TableShipReform.h"
#include "tables/TableShipSkill.h"
#include "tables/TableShipSkillAttributeConfig.h"
#include "tables/TableShipTradeEvent.h"
#include "tables/TableShipTradeLevel.h"
#include "tables/TableShipTradeRewardAdd.h"
#include "tables/TableShipTradeTask.h"
#include "tables/TableSkillToShip.h"

// Ships: building, skills by level, refits, properties, trade voyages.
struct TableShipBlo {
  static Rows<TableShip> GetAllShipList() { return tableShipDao.CacheList(); }
  static TableShip* GetTableShip(int shipId) { return tableShipDao.GetById(shipId); }
  // A value of 0 or less in isValid lets a ship into the list, and a positive one keeps it out.
  static std::vector<TableShip*> GetCanBuildShips() {
    return All(tableShipDao, [](const TableShip& ship) { return ship.isValid <= 0; });
  }
  // Stricter than GetCanBuildShips: besides the sub level, canBuild must be 0 or less too, so a
  // ship with canBuild 1 can be in that list and is left out of this one.
  static std::vector<TableShip*> GetShipListBySubLevel(int subLevel) {
    return All(tableShipDao, [&](const TableShip& ship) {
      return ship.itemSubLevel == subLevel && ship.isValid <= 0 && ship.canBuild <= 0;
    });
  }
  static TableShipModel* GetTableShipModel(int id) { return tableShipModelDao.GetById(id); }
  // Searches the shipSkillId column instead of asking by the row's id; the first match wins.
  static TableShipSkill* GetTableShipSkill(int shipSkillId) {
    return Find(tableShipSkillDao, &TableShipSkill::shipSkillId, shipSkillId);
  }
  static std::vector<TableSkillToShip*> GetAllTableSkillToShip(int shipId) {
    return All(tableSkillToShipDao, &TableSkillToShip::shipId, shipId);
  }
  // With skills at levels 1, 5 and 10, a ship of level 7 gets those of 1 and 5.
  static std::vector<TableSkillToShip*> GetActiveSkills(int shipId, int level) {
    return All(tableSkillToShipDao,
               [&](const TableSkillToShip& skill) { return skill.shipId == shipId && skill.level <= level; });
  }
  // Needs a row for exactly this level, so level 7 finds nothing where GetActiveSkills still lists
  // the skills of 1 and 5.
  static TableSkillToShip* GetTableSkillShip(int shipId, int level) {
    return Find(tableSkillToShipDao, &TableSkillToShip::shipId, shipId, &TableSkillToShip::level, level);
  }
  static TableShipMaker* GetTableShipMaker(int shipId) { return tableShipMakerDao.GetById(shipId); }
  static TableShipReform* GetTableShipReform(int shipId, int reformLevel) {
    return Find(tableShipReformDao, &TableShipReform::shipId, shipId, &TableShipReform::reformLevel, reformLevel);
  }
  static TableShipTradeTask* GetTableTradeTask(int tradeId) { return tableShipTradeTaskDao.GetById(tradeId); }
  static TableShipTradeEvent* GetTableShipTradeEvent(int eventId) { return tableShipTradeEventDao.GetById(eventId); }
  static TableShipTradeLevel* GetTableShipTradeLevel(int tradeLevel) {
    return tableShipTradeLevelDao.GetById(tradeLevel);
  }
  static TableShipParticle* GetTableShipParticle(int shipId) { return tableShipParticleDao.GetById(shipId); }
  static TableShipTradeRewardAdd* GetShipTradeRewardAdd(int shipId) {
    return tableShipTradeRewardAddDao.GetById(shipId);
  }
  static TableShipProp* GetShipProp(int propId) { return tableShipPropDao.GetById(propId); }
  // The index narrows the rows to the ship first, so that the property is then looked for among
  // its rates alone.
  static TableShipPropRate* GetShipPropRate(int shipId, int propId) {
    return Find(tableShipPropRateDao.GetByOneIndex(shipId), &TableShipPropRate::propId, propId);
  }
  static TableShipSkillAttributeConfig* GetShipSkillAttribute(int attributeId) {
    return tableShipSkillAttributeConfigDao.GetById(attributeId);
  }
  static Rows<TableSeaAreaShipSkill> GetSeaAreaShipSkillByShipId(int shipId) {
    return tableSeaAreaShipSkillDao.GetByOneIndex(shipId);
  }
};
