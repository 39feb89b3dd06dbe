/*
 * Shows a title and one line for each condition. The title depends on whether the skill is still
 * to be unlocked or already learned and to be raised.
 */
#include "features/heroes/skills/SkillDetailCondition.h"

#include "tables/TableTextBlo.h"

static Class<SkillDetailCondition> skillDetailConditionEntry{"SkillDetailCondition"};

void SkillDetailCondition::Show(const std::vector<std::string>& conditions, bool isUnlock) {
  node.SetActive(true);
  conditionTitleLabel = T(isUnlock ? "skillLevelupCondition" : "skillUnlockCondition");
  conditionLabel.Show(conditions, [](Text& line, const std::string& condition) { line.SetText(condition); });
}
