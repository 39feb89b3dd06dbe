/*
 * Adds up what skills give to production and cream. A hero's level and star pick the active
 * skills, each skill's buffs are filtered by type, and the values that remain are summed.
 * Decorations skip the first step, since their skills have no condition here. Ids without a row in
 * the tables are passed over and add nothing.
 */
#include "features/home_land/assignment/HomeSkillBuffs.h"

#include "base/Cells.h"
#include "features/heroes/info/HeroHomeSkillCell.h"
#include "queries/TableHomeLandBlo.h"

std::vector<const TableHomeHeroSkill*> HomeSkillBuffs::ActiveSkills(int heroId, int level, int star) {
  std::vector<const TableHomeHeroSkill*> active;
  for (const HomeSkill& skill : HomeSkill::Of(heroId)) {
    // Kind 0 asks for a level, kind 1 for stars, and another kind is never met. A skill of kind 1
    // and value 3 is active from star 3 on, whatever the level.
    const bool isMet = (skill.kind == 0 && level >= skill.value) || (skill.kind == 1 && star >= skill.value);
    const auto* row = isMet ? TableHomeLandBlo::GetHomeHeroSkillById(skill.skillId) : nullptr;
    if (row) active.push_back(row);
  }
  return active;
}

std::vector<const TableHomeHeroBuff*> HomeSkillBuffs::BuffsOf(const TableHomeHeroSkill& skill, int type,
                                                              int formulaType) {
  std::vector<const TableHomeHeroBuff*> buffs;
  for (const int id : Numbers(skill.buffs)) {
    const auto* buff = TableHomeLandBlo::GetHomeHeroBuffById(id);
    // The formula type counts for production buffs alone, so Cream can leave it at its default.
    if (buff && buff->buffType == type && (type != ForProduction || buff->subType == formulaType))
      buffs.push_back(buff);
  }
  return buffs;
}

static double ProductionOf(const TableHomeHeroSkill* skill, int formulaType) {
  double sum = 0;
  if (!skill) return sum;
  for (const auto* buff : HomeSkillBuffs::BuffsOf(*skill, HomeSkillBuffs::ForProduction, formulaType))
    sum += buff->value;
  return sum;
}

double HomeSkillBuffs::Production(int heroId, int level, int star, int formulaType) {
  double sum = 0;
  for (const auto* skill : ActiveSkills(heroId, level, star)) sum += ProductionOf(skill, formulaType);
  return sum;
}

double HomeSkillBuffs::Cream(int heroId, int level, int star) {
  double sum = 0;
  for (const auto* skill : ActiveSkills(heroId, level, star)) {
    for (const auto* buff : BuffsOf(*skill, ForCream)) sum += buff->value;
  }
  return sum;
}

double HomeSkillBuffs::ProductionOfDresses(const std::vector<msg::Ref<msg::HomeLandDressInfo>>& owned,
                                           int formulaType) {
  double sum = 0;
  for (const auto& dress : owned) {
    const auto* row = TableHomeLandBlo::GetDressInfo(dress->dressId);
    if (!row) continue;
    for (const int skill : row->dressSkill)
      sum += ProductionOf(TableHomeLandBlo::GetHomeHeroSkillById(skill), formulaType);
  }
  return sum;
}
