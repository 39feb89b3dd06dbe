/*
 * Shows the icon of one skill and hands a press to the list above, with the star that brings the
 * skill.
 */
#include "features/auto_chess/pages/explain/AutoChessExplainPageHeroSkill.h"

#include "features/auto_chess/pages/explain/AutoChessHerosSubPage.h"
#include "tables/TableSkill.h"

static Class<AutoChessExplainPageHeroSkill> autoChessExplainPageHeroSkillEntry{"AutoChessExplainPageHeroSkill"};

void AutoChessExplainPageHeroSkill::SetContent(const TableSkill& skill, int star) {
  skillData = &skill;
  starLevel = star;
  skillIconTextureKit1 = skill.skillIcon;
  selectedIcon.SetActive(false);
}

void AutoChessExplainPageHeroSkill::ShowMore() {
  // Needs SetContent first, since skillData is null until then and is dereferenced here.
  if (auto* list = node.GetAbove<AutoChessHerosSubPage>()) list->ShowSkillDetail(*skillData, starLevel, *selectedIcon);
}
