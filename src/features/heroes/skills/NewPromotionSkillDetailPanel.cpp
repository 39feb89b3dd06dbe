/*
 * Switches between a hint and the details of one skill. The tree passed to Show is used only
 * during the call, to find the skills that must come before this one.
 */
#include "features/heroes/skills/NewPromotionSkillDetailPanel.h"

static Class<NewPromotionSkillDetailPanel> newPromotionSkillDetailPanelEntry{"NewPromotionSkillDetailPanel"};

void NewPromotionSkillDetailPanel::Hide() {
  hint.SetActive(true);
  about.SetActive(false);
}

void NewPromotionSkillDetailPanel::Show(std::shared_ptr<SkillData> skill, const SkillTreeSource& tree) {
  // No skill means that nothing is chosen, which brings the hint back.
  if (!skill) return Hide();
  hint.SetActive(false);
  about.SetActive(true);
  about->Show(*skill);
  const auto missing = SkillDetail::ParseLevelUpConditions(*skill, [&](int id) { return tree.GetSkillBySkillID(id); });
  if (missing.empty()) {
    about->conditionObj->Hide();
  } else {
    about->conditionObj->Show(missing, skill->IsUnlock());
  }
}
