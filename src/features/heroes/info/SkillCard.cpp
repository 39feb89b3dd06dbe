#include "features/heroes/info/SkillCard.h"

#include "tables/TableSkill.h"
#include "tables/TableTextBlo.h"

static Class<SkillCard> skillCardEntry{"SkillCard"};

void SkillCard::Show(const TableSkill& skill) {
  skillIcon = skill.skillIcon;
  skillName = std::string(skill.skillName);
  skillDes = TableTextBlo::TransferText(skill.skillDesc);
}
