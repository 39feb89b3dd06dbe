/*
 * Looks up what life skills can make and what their levels bring. Recipes are found by the item
 * made and the skill type, or listed by skill type alone. Level questions use a second table;
 * those about medicine go through GetMedicineLevelTable, and the entrust costs also depend on the
 * player's current level.
 */
#pragma once
#include "base/Find.h"
#include "tables/ItemStrings.h"
#include "tables/TableLifeSkillLevel.h"
#include "tables/TableLifeSystemMaker.h"

// What life skills make, medicine above all.
struct TableLifeSystemMakerBlo {
  static TableLifeSkillLevel* GetMedicineLevelTable(int level);
  static ItemList GetEntrustItems();           // what it costs the player to have medicine made
  static ItemList GetDecomposeEntrustItems();  // and decomposed
  // Both the item made and the skill must match, so the same item can have a recipe under another
  // skill without being confused with it.
  static TableLifeSystemMaker* GetTableLifeSystemMaker(int getItem, int skillType) {
    return Find(tableLifeSystemMakerDao, &TableLifeSystemMaker::getItem, getItem, &TableLifeSystemMaker::skillType,
                skillType);
  }
  static std::vector<TableLifeSystemMaker*> GetAllTableLifeSystemMakerBylLifeType(int skillType) {
    return All(tableLifeSystemMakerDao, &TableLifeSystemMaker::skillType, skillType);
  }
  // Forwards to GetTableLifeSystemMaker, so the first argument is the item made, not the id of a
  // recipe row.
  static TableLifeSystemMaker* GetTableLifeSystemMakerByIdAndSkillType(int getItem, int skillType) {
    return GetTableLifeSystemMaker(getItem, skillType);
  }
  // Works for any life skill, unlike the medicine lookups; a skill without level rows gives 0.
  static int GetMaxLevel(int skillType) {
    return Largest(All(tableLifeSkillLevelDao, &TableLifeSkillLevel::skillType, skillType), &TableLifeSkillLevel::level,
                   0);
  }
  // Reads the medicine rows whatever skill the level came from, and gives 6 for a level that has
  // no row.
  static int GetSubLevelBySkillLevel(int level) {
    return FieldOr(GetMedicineLevelTable(level), &TableLifeSkillLevel::subLevelOpen, 6);
  }
};
