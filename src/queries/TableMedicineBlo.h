/*
 * Answers questions about medicines and life skills from four tables. Medicines come by id or
 * level index, while the life skill tables are scanned and filtered by skill type.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableLifeSkillDecompose.h"
#include "tables/TableLifeSkillLevel.h"
#include "tables/TableLifeSystemMaker.h"
#include "tables/TableMakeMedicine.h"

struct TableMedicineBlo {
  static TableMakeMedicine* GetOne(int itemId) { return tableMakeMedicineDao.GetById(itemId); }
  // Gathers the rows of the skill type and takes their highest itemSubLevel; a type without rows
  // gives 0.
  static int MaxAdvanceLevel(int skillType) {
    return Largest(All(tableLifeSystemMakerDao, &TableLifeSystemMaker::skillType, skillType),
                   &TableLifeSystemMaker::itemSubLevel, 0);
  }
  static int MaxMedicineLevelSkill(int skillType) {
    return Largest(All(tableLifeSkillLevelDao, &TableLifeSkillLevel::skillType, skillType), &TableLifeSkillLevel::level,
                   0);
  }
  static TableLifeSkillDecompose* GetDecomposeItem(int skillLevel, int skillType) {
    return Find(tableLifeSkillDecomposeDao, &TableLifeSkillDecompose::skillLevel, skillLevel,
                &TableLifeSkillDecompose::skillType, skillType);
  }
  // Matches on the item, where GetDecomposeItem matches on the skill level; the overload below
  // takes the item under whichever skill it stands.
  static TableLifeSkillDecompose* GetTableLifeSkillDecompose(int itemId, int skillType) {
    return Find(tableLifeSkillDecomposeDao, &TableLifeSkillDecompose::itemId, itemId,
                &TableLifeSkillDecompose::skillType, skillType);
  }
  static TableLifeSkillDecompose* GetTableLifeSkillDecompose(int itemId) {
    return Find(tableLifeSkillDecomposeDao, &TableLifeSkillDecompose::itemId, itemId);
  }
  static std::vector<TableLifeSkillDecompose*> GetAllTableLifeSkillDecompose(int skillType) {
    return All(tableLifeSkillDecomposeDao, &TableLifeSkillDecompose::skillType, skillType);
  }
  static int GetMaxLevel() {  // pages list the medicines in the order that this leaves: the highest level first
    const auto medicines = tableMakeMedicineDao.CacheList();
    // Sorts the table's cached rows themselves, not a copy, so later readers of the list see the
    // new order. Being stable, it keeps medicines of equal level in their former order: levels 1,
    // 3, 2, 3 become 3, 3, 2, 1.
    std::ranges::stable_sort(medicines, std::greater(), &TableMakeMedicine::level);
    // After the sort the front row holds the maximum; an empty table has no front to read and
    // gives 0.
    return medicines.empty() ? 0 : medicines.front()->level;
  }
  static Rows<TableMakeMedicine> GetByLevel(int level) { return tableMakeMedicineDao.GetByOneIndex(level); }
};
