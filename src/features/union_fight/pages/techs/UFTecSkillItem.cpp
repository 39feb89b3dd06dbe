/*
 * Fills the card of one fortress skill and keeps the skill and click callback for later presses; a
 * raised skill changes only the level text.
 */
#include "features/union_fight/pages/techs/UFTecSkillItem.h"

#include "queries/TableUnionFightBlo.h"
#include "tables/TableTextBlo.h"

static Class<UFTecSkillItem> ufTecSkillItemEntry{"UFTecSkillItem"};

void UFTecSkillItem::SetTecSkill(const Skill& shown, Callback<void(UFTecSkillItem&)> click) {
  skill = shown;
  clickFunc = std::move(click);
  const auto* detail = TableUnionFightBlo::GetUnionFightFortressDetail(skill->skillId);
  icon->SetTextureType(TextureType::UF_FORTRESS);
  if (detail) {
    icon->SetTexture(fmt::format("none_{}", detail->iconName));
  } else {
    icon->Clear();
  }
  nameText = detail ? fmt::format("【{}】", detail->typeName) : "";
  // A skill without a table row still shows its level, with no icon and an empty name; a tech
  // level of 1 or more replaces the level with the tip.
  const bool canGrow = !detail || detail->isTechLevel < 1;
  levelText = canGrow ? T("Level_Num", skill->level) : T("TeckSkillNotLevelUpTip");
}

void UFTecSkillItem::Refresh(const Skill& raised) {
  skill = raised;
  levelText = T("Level_Num", skill->level);
}
