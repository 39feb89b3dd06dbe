/*
 * Puts a skill's picture, name, words and star level into the panel, then has the base class place
 * it.
 */
#include "features/auto_chess/pages/explain/HeroSkillDetailPanel.h"

#include "data/heroes/SkillData.h"
#include "tables/TableSkill.h"
#include "tables/TableTextBlo.h"
#include "ui/texts/ArabicToCHSParser.h"

static Class<HeroSkillDetailPanel> heroSkillDetailPanelEntry{"HeroSkillDetailPanel"};

void HeroSkillDetailPanel::Show(const TableSkill& skill, int starLevel, const Rect& icon) {
  skillIconTextureKit2 = skill.skillIcon;
  skillNameText = std::string(skill.skillName);
  skillDescriptionText = SkillData(skill.skillId, nullptr).GetSkillDesc();
  skillConsumeText = T("ACExplainPageHeroSubPageSkillDetailPanel", ArabicToCHSParser::ParseInt(starLevel));
  // With a starLevel of 2 the first two stars show and the third is hidden.
  for (int i = 0; i < stars.Count(); ++i) stars[i].SetActive(i < starLevel);
  ShowBeside(icon);
}
