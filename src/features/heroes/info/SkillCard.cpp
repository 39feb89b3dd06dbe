/*
 * Fills the card from a table row; the description comes from a SkillData made just for this call.
 */
#include "features/heroes/info/SkillCard.h"

#include "data/heroes/SkillData.h"
#include "tables/TableSkill.h"

static Class<SkillCard> skillCardEntry{"SkillCard"};

void SkillCard::Show(const TableSkill& skill) {
  skillIcon = skill.skillIcon;
  skillName = std::string(skill.skillName);
  skillDes = SkillData(skill.skillId, nullptr).GetSkillDesc();
}
