/*
 * Serves war chess from its tables, from the chapters down to the skills of a hero. A chapter id
 * leads through indexes to conditions, scene resources and two maps, and GetGridBuffDataByGridId
 * brings both maps together for one square. A hero leads on to an actor type, active skills and
 * growth by star, while experience goes by level. Lookups of one step stand here, and those that
 * parse text or join tables are defined in the .cpp.
 */
#pragma once
#include <optional>

#include "base/Find.h"
#include "protocol/common.h"
#include "tables/TableWarChessActorType.h"
#include "tables/TableWarChessChapter.h"
#include "tables/TableWarChessChapterCondition.h"
#include "tables/TableWarChessChapterGroup.h"
#include "tables/TableWarChessChapterMap.h"
#include "tables/TableWarChessChapterMapNormal.h"
#include "tables/TableWarChessEnemy.h"
#include "tables/TableWarChessGuide.h"
#include "tables/TableWarChessHero.h"
#include "tables/TableWarChessHeroBuyHP.h"
#include "tables/TableWarChessHeroLev.h"
#include "tables/TableWarChessSceneResouce.h"
#include "tables/TableWarChessSkill.h"
#include "tables/TableWarChessUnit.h"
#include "tables/TableWarChessUnitRewardBox.h"

struct WarChessHeroPropGrowth {
  double HP_Growth = 0, ATK_Growth = 0, DEF_Growth = 0, SPEED_Growth = 0;
  double CRI_Growth = 0, ANTICRI_Growth = 0, HIT_Growth = 0, DODGE_Growth = 0;
};

// War chess: chapters and their maps, units, heroes and skills.
struct TableWarChessBlo {
  static TableWarChessChapter* GetWarChessChapter(int chapterId) { return tableWarChessChapterDao.GetById(chapterId); }
  static Rows<TableWarChessChapter> GetWarChessChapters() { return tableWarChessChapterDao.CacheList(); }
  static Rows<TableWarChessChapterCondition> GetWarChessChapterCondition(int chapterId) {
    return tableWarChessChapterConditionDao.GetByOneIndex(chapterId);
  }
  static TableWarChessChapterGroup* GetWarChessChapterGroup(int groupId) {
    return tableWarChessChapterGroupDao.GetById(groupId);
  }
  static Rows<TableWarChessChapterGroup> GetAllWarChessChapterGroups() {
    return tableWarChessChapterGroupDao.CacheList();
  }
  static Rows<TableWarChessSceneResouce> GetWarChessMapResources(int chapterId) {
    return tableWarChessSceneResouceDao.GetByOneIndex(chapterId);
  }
  // These rows are matched to units by unit type and object id, while the object ids of
  // GetChapaterMapNormal are used as unit ids directly.
  static Rows<TableWarChessChapterMap> GetChapaterMap(int chapterId) {
    return tableWarChessChapterMapDao.GetByOneIndex(chapterId);
  }
  static Rows<TableWarChessChapterMapNormal> GetChapaterMapNormal(int chapterId) {
    return tableWarChessChapterMapNormalDao.GetByOneIndex(chapterId);
  }
  static TableWarChessUnit* GetGridBuffDataByGridId(int chapterId, int column,
                                                    int row);  // what stands there, or the plain grid
  // An unknown chapter gives 0, the same as one that grants no experience for skipping.
  static int GetSkipXPByChapterId(int chapterId) {
    return FieldOr(tableWarChessChapterDao.GetById(chapterId), &TableWarChessChapter::skipChapterHeroXP, 0);
  }

  static TableWarChessUnit* GetWarChessUnit(int id) { return tableWarChessUnitDao.GetById(id); }
  // Gives the same row as GetWarChessUnit, so a change to one lookup should be made to both.
  static TableWarChessUnit* GetUnit(int id) { return tableWarChessUnitDao.GetById(id); }
  static TableWarChessUnitRewardBox* GetWarChessRewardBox(int boxId) {
    return tableWarChessUnitRewardBoxDao.GetById(boxId);
  }
  static TableWarChessEnemy* GetWarChessEnermy(int enemyId) { return tableWarChessEnemyDao.GetById(enemyId); }
  static TableWarChessHero* GetWarChessHero(int heroId) { return tableWarChessHeroDao.GetById(heroId); }
  static Rows<TableWarChessHero> GetAllWarChessHeros() { return tableWarChessHeroDao.CacheList(); }
  static TableWarChessActorType* GetWarChessActorType(int typeId) { return tableWarChessActorTypeDao.GetById(typeId); }
  // An unknown hero gets a built-in tank type instead of a row of the table.
  static TableWarChessActorType* GetHeroTypeByHeroId(int heroId);
  static TableWarChessSkill* GetSkillBySkillId(int skillId) { return tableWarChessSkillDao.GetById(skillId); }
  static TableWarChessSkill* GetWCSkill(int skillId) { return tableWarChessSkillDao.GetById(skillId); }
  static std::vector<TableWarChessSkill*> GetHerosAllSkills(int heroId);
  static TableWarChessHeroLev* GetHeroLv(int level) { return tableWarChessHeroLevDao.GetById(level); }
  // Level 0 needs 0 experience and no row. Other levels go on to the overload below, where a level
  // without a row gives -1, so callers must not add the result up unchecked.
  static int GetHeroExpByLevel(int level) { return level == 0 ? 0 : GetHeroExpByLevel(0, level); }
  // The second number alone picks the row, and the last one wins if several share the level.
  // Called directly with level 0, this searches the table instead of giving 0 at once.
  static int GetHeroExpByLevel(int, int level) {
    return FieldOr(Last(All(tableWarChessHeroLevDao, &TableWarChessHeroLev::level, level)), &TableWarChessHeroLev::exp,
                   -1);
  }
  // Hero and star decide the growth; a pair without a row gives zeros throughout.
  static WarChessHeroPropGrowth GetHeroPropGrowth(int heroId, int star, int heroLevel);
  // The row count is the limit, so 5 rows allow 5 heals in a cycle. GetHealCostByTimes checks
  // against it too, so a new row raises both, provided its id is the next number.
  static int GetMaxHealTimesPerCycle() { return static_cast<int>(tableWarChessHeroBuyHPDao.CacheList().size()); }
  static std::optional<msg::ItemBase> GetHealCostByTimes(int times);
  static TableWarChessGuide* GetWCGuide(int id) { return tableWarChessGuideDao.GetById(id); }
};
