/*
 * Adds up the table's costs between two levels, and looks up the hero level that a skill level
 * needs.
 */
#include "features/heroes/skills/SkillPrice.h"

#include "queries/TableHeroSkillBlo.h"

SkillPrice SkillPrice::Of(const SkillData& skill, int from, int to) {
  SkillPrice price;
  if (skill.IsRelatedSkill()) return price;
  if (to < from) {
    const SkillPrice up = Of(skill, to, from);
    return {-up.points, -up.coins};
  }
  // The level already reached is not paid again: from 1 to 3 adds the rows of 2 and 3. From 3 to 1
  // gives the same sums, negated.
  for (int level = from + 1; level <= std::min(to, skill.maxLevel); ++level) {
    const auto* row = TableHeroSkillBlo::GetTableLevelUpCost(level, skill.skillCostType);
    if (!row) continue;
    price.points += row->skillPoint;
    price.coins += row->levelUpCost;
  }
  return price;
}

int HeroLevelFor(const SkillData& skill, int level) {
  return FieldOr(TableHeroSkillBlo::GetTableSkillLevelUpUnlock(level, skill.skillStep, skill.maxLevel),
                 &TableSkillLevelupUnlock::heroLevel, 0);
}
