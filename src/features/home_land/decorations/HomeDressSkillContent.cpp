/*
 * Fills a panel with the icon, name and description of a skill, and lets a button hand its skill
 * id and its own node to whoever listens. The two meet in one signature, so the panel's SetSkill
 * can serve as the button's callback.
 */
#include "features/home_land/decorations/HomeDressSkillContent.h"

#include "queries/TableHomeLandBlo.h"

static Class<HomeDressSkillContent> dressSkillContentEntry{"HomeDressSkillContent"};
static Class<HomeDressSkillButton> dressSkillButtonEntry{"HomeDressSkillButton"};

void HomeDressSkillContent::SetSkill(int skillId, Node& button) {
  constexpr Vec3 belowButton{0.7f, -31.5f, 0};
  if (arrow) arrow->SetLocalPosition(node.ToLocal(button.Position()) + belowButton);
  const auto* row = TableHomeLandBlo::GetHomeHeroSkillById(skillId);
  // An unknown id hides the panel too. Hide sets shownId back to 0, so a third press shows the
  // skill again.
  if (!row || skillId == shownId) return Hide();
  shownId = skillId;
  icon = row->skillIcon;
  skillName = std::string(row->skillName);
  skillDesc = std::string(row->skillDescription);
  node.SetActive(true);
}

void HomeDressSkillContent::Hide() {
  shownId = 0;
  node.SetActive(false);
}

void HomeDressSkillButton::SetSkill(int id, Callback<void(int, Node&)> onChosen) {
  skillId = id;
  onClick = std::move(onChosen);
  icon = std::string(FieldOr(TableHomeLandBlo::GetHomeHeroSkillById(id), &TableHomeHeroSkill::skillIcon, ""));
}
