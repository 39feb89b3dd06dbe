/*
 * Lets the player try out levels and the switch of one skill within a plan. A slider, a button and
 * a switch each report to a handler of the panel, and the skill and the plan are held as shared
 * pointers between those calls. The plan works on clones of the hero's skills, so a level set in
 * it leaves the hero untouched.
 */
#pragma once
#include "features/heroes/skills/SkillDetail.h"
#include "features/heroes/skills/SkillDetailCost.h"
#include "features/heroes/skills/SkillDetailUpgradeBtn.h"
#include "features/heroes/skills/SkillTreeSimulateData.h"
#include "render/effects/OneShotObject.h"
#include "ui/selectors/SelectNumSliderCtrl.h"
#include "ui/selectors/UGUISwitcher.h"

// Brings a skill of a plan to any level that the plan allows. Nothing is sent.
class SkillDetailSimulatePanel : public Component {
 public:
  void Show(std::shared_ptr<SkillData> skill, std::shared_ptr<SkillTreeSimulateData> plan);
  void Hide();

 private:
  void ShowLocked(const SkillData& skill);
  void ShowLearned(const SkillData& skill);
  int ParseSkillLevelRange(const SkillData& skill) const;
  void OnLevelUpSliderValueChange(int level);
  void OnUpgradeButtonClick();
  void OnSkillSwitchValueChange(bool isOn);

  Ui<Node> hint{this, "hint"}, detail{this, "detail"};  // before anything is chosen, and afterwards
  Ui<SkillDetail> about{this, "about"};
  Ui<SkillDetailCost> costObj{this, "costObj"};
  Ui<SelectNumSliderCtrl> levelUpSliderCtrl{this, "levelUpSliderCtrl",
                                            &SkillDetailSimulatePanel::OnLevelUpSliderValueChange};
  // The button fires on release and also after a long hold, so the handler can be reached without
  // the pointer having been let go.
  Ui<SkillDetailUpgradeBtn> levelChangeButton{this, "levelChangeButton",
                                              &SkillDetailSimulatePanel::OnUpgradeButtonClick};
  Ui<Text> levelButtonText{this, "levelButtonText"};
  Ui<Node> switchObj{this, "switchObj"};
  Ui<UGUISwitcher> switcher{this, "switcher", &SkillDetailSimulatePanel::OnSkillSwitchValueChange};
  Ui<OneShotObject> effect{this, "effect"}, unlockEffect{this, "unlockEffect"};
  // Shared, so the plan lives at least as long as the panel holds it.
  std::shared_ptr<SkillTreeSimulateData> simulateData;
  std::shared_ptr<SkillData> curSkill;
};
