/*
 * Shows the skill of one slot, or the empty mark, and hands the same skill to the drag source.
 */
#include "features/heroes/skills/SkillEquipSolt.h"

static Class<SkillEquipSolt> skillEquipSoltEntry{"SkillEquipSolt"};

void SkillEquipSolt::Init(const SkillOnData* skillon) {
  curSkill = skillon ? skillon->GetCurSkill() : nullptr;
  // Done for an empty slot too: a null skill cannot be picked up, so the former one is not dragged
  // by mistake.
  dragSource->Refresh(curSkill, true);
  emptyMark.SetActive(!curSkill);
  icon.SetActive(curSkill != nullptr);
  costSoulObj.SetActive(curSkill != nullptr);
  ultimateSingal.SetActive(curSkill != nullptr);
  finalSingal.SetActive(curSkill && curSkill->isFinal);
  if (!curSkill) return;
  icon = curSkill->skillIcon;
  if (costSoulObj) costSoulObj->SetSoulNum(curSkill->costActionPoint + curSkill->GetSkillCostActionAdditionPoint());
}
