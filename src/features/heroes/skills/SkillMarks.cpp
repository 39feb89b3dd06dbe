/*
 * Picks the name of a picture by a chain of tests in which the first match wins. An ultimate skill
 * whose specialSkill is 2 therefore gets the link picture, and skillCostType counts only for
 * passive skills.
 */
#include "features/heroes/skills/SkillMarks.h"

#include "data/heroes/SkillData.h"
#include "protocol/Enumerations.h"

std::string_view SkillMarkOf(const SkillData& skill) {
  constexpr int link = 2, state = 4, talent = 5;
  if (skill.specialSkill == link) return "UI_jineng_icon_lianxie";
  if (skill.skillType == msg::SkillType::ultimate_skill)
    return skill.isSuperUltimate ? "UI_jineng_icon_chaoaoyi" : "UI_jineng_icon_aoyi";
  if (skill.skillType != msg::SkillType::passive_skill)
    return skill.isFinal ? "UI_jineng_icon_zhongji" : "UI_jineng_icon_zhudong";
  return skill.skillCostType == state    ? "UI_jineng_icon_zhuangtai"
         : skill.skillCostType == talent ? "UI_jineng_icon_tianfu"
                                         : "UI_jineng_icon_beidong";
}
