/*
 * Fills one list entry from a skill, either the one a hero has or one built from its id alone.
 * Both ways end in Show.
 */
#include "features/heroes/skills/SkillIntroductionItem.h"

#include "features/heroes/skills/SkillMarks.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<SkillIntroductionItem> skillIntroductionItemEntry{"SkillIntroductionItem"};

void SkillIntroductionItem::InitSkillDes(const HeroData& hero, int skillId) {
  // If the hero lacks the skill, the entry keeps what it showed before.
  if (const auto skill = hero.GetSkillById(skillId)) Show(*skill);
}

void SkillIntroductionItem::InitSkillDes(int skillId) { Show(SkillData(skillId, nullptr)); }

void SkillIntroductionItem::Show(const SkillData& skill) {
  const bool isUltimate = skill.skillType == msg::SkillType::ultimate_skill;
  ShowPicture(*m_skillIcon, TextureType::SKILL, skill.skillIcon);
  m_skillNameText = std::string(skill.skillName);
  m_skillDesText = skill.GetSkillDesc();
  m_groupSpriteKit->node.SetActive(isUltimate || skill.isFinal);
  m_groupSpriteKit = SkillMarkOf(skill);
  // Ultimate wins over finishing when a skill is both. The picture follows SkillMarkOf, which
  // looks at specialSkill first, so it may show another kind than this text.
  m_skillTypeText = isUltimate ? T("skillTypeName_2") : skill.isFinal ? T("Skill_Final") : "";
}
