/*
 * Reads the skill tables: a hero's skills, the lines and corners that join them in the tree, and
 * the rows for level costs, unlocks, damage and buffs. Tree data is fetched by hero and can be
 * narrowed by promotion, so a caller drawing one tree should pass the same hero and promotion
 * number to the skill, line and corner lookups. The level and buff lookups find one row from a
 * combination of columns and give null if nothing matches.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableBuffActive.h"
#include "tables/TableBuffGroupRule.h"
#include "tables/TableBuffOdds.h"
#include "tables/TableSkill.h"
#include "tables/TableSkillLevelupCost.h"
#include "tables/TableSkillLevelupDamage.h"
#include "tables/TableSkillLevelupUnlock.h"
#include "tables/TableSkillLine.h"
#include "tables/TableSkillLineCorner.h"

// Skills, the skill tree's lines and corners, and what levels cost and do.
struct TableHeroSkillBlo {
  static Rows<TableSkill> GetAllTableSkillByHeroId(int heroId) { return tableSkillDao.GetByOneIndex(heroId); }
  // The hero index narrows the rows first and the promotion number is then compared for equality,
  // so rows of other promotion stages are left out.
  static std::vector<TableSkill*> GetAllTableSkillByHeroIdAndPromotion(int heroId, int promotionSkill) {
    return All(tableSkillDao.GetByOneIndex(heroId), &TableSkill::promotionSkill, promotionSkill);
  }
  static TableSkill* GetTableSkill(int skillId) { return tableSkillDao.GetById(skillId); }
  // An unknown skill has a maximum level of 0, so a check for level below maximum fails for it.
  static int GetTableSkillLevelMax(int skillId) {
    return FieldOr(tableSkillDao.GetById(skillId), &TableSkill::maxLevel, 0);
  }
  static Rows<TableSkillLine> GetTableSkillLineByHeroId(int heroId) { return tableSkillLineDao.GetByOneIndex(heroId); }
  static Rows<TableSkillLineCorner> GetTableSkillLineCornerByHeroId(int heroId) {
    return tableSkillLineCornerDao.GetByOneIndex(heroId);
  }
  // The column here is spelled PromotionSkill, while TableSkill has promotionSkill; both are
  // compared with the same argument.
  static std::vector<TableSkillLine*> GetTableSkillLineByHeroIdAndPromotion(int heroId, int promotionSkill) {
    return All(tableSkillLineDao.GetByOneIndex(heroId), &TableSkillLine::PromotionSkill, promotionSkill);
  }
  static std::vector<TableSkillLineCorner*> GetTableSkillLineCornerByHeroIdAndPromotion(int heroId,
                                                                                        int promotionSkill) {
    return All(tableSkillLineCornerDao.GetByOneIndex(heroId), &TableSkillLineCorner::PromotionSkill, promotionSkill);
  }
  // The cost depends on the skill's cost type and level, not on the skill id, so skills of one
  // cost type share their rows.
  static TableSkillLevelupCost* GetTableLevelUpCost(int skillLevel, int skillCostType) {
    return First(tableSkillLevelupCostDao.GetByTwoIndex(skillLevel, skillCostType));
  }
  // Level and step alone may fit several rows, so the skill's maximum level decides between them;
  // GetTableSkillLevelMax supplies that number.
  static TableSkillLevelupUnlock* GetTableSkillLevelUpUnlock(int skillLevel, int skillStep, int maxLevel) {
    return Find(tableSkillLevelupUnlockDao.GetByTwoIndex(skillLevel, skillStep), &TableSkillLevelupUnlock::maxLevel,
                maxLevel);
  }
  // All four columns must match exactly. There is no nearest grade: a grade without its own row
  // gives null.
  static TableSkillLevelupDamage* GetTableSkillLevelUpDamage(int selectRuleMuti, int costAP, int costAnger, int grade) {
    return Find(tableSkillLevelupDamageDao, &TableSkillLevelupDamage::selectRuleMuti, selectRuleMuti,
                &TableSkillLevelupDamage::costAP, costAP, &TableSkillLevelupDamage::costAnger, costAnger,
                &TableSkillLevelupDamage::grade, grade);
  }
  static TableBuffActive* GetTableBuffActive(int buffId, int grade) {
    return Find(tableBuffActiveDao, &TableBuffActive::buffId, buffId, &TableBuffActive::grade, grade);
  }
  // Uses the same rule and grade columns as the damage lookup, but without the two costs.
  static TableBuffOdds* GetTableBuffOdds(int selectRuleMuti, int grade) {
    return Find(tableBuffOddsDao, &TableBuffOdds::selectRuleMuti, selectRuleMuti, &TableBuffOdds::grade, grade);
  }
  static TableBuffGroupRule* GetTableBuffGroupRule(int id) { return tableBuffGroupRuleDao.GetById(id); }
};
