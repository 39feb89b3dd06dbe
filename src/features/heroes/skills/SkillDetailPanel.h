#pragma once
#include "engine/widgets/Button.h"
#include "features/heroes/skills/SkillDetail.h"
#include "features/heroes/skills/SkillDetailCost.h"
#include "features/heroes/skills/SkillDetailUpgradeBtn.h"
#include "render/effects/OneShotObject.h"
#include "ui/selectors/SelectNumSliderCtrl.h"
#include "ui/selectors/UGUISwitcher.h"

// Opens beside the tree for a chosen skill, and learns it, raises it by some levels, or switches it on and off.
class SkillDetailPanel : public Component {
 public:
  Callback<void()> closed;  // the player wants it to go

  void Show(std::shared_ptr<SkillData> skill);
  void Hide() { node.SetActive(false); }
  void OnSkillLevelUp();  // it has risen
  void OnSkillUnlock();   // it has been learned

 private:
  void ShowLocked(const SkillData& skill);
  void ShowLearned(const SkillData& skill, int levels);  // so many are chosen to be learned
  std::vector<std::string> ParseLevelUpConditions(const SkillData& skill) const;
  int ParseSkillLevelRange(const SkillData& skill) const;
  void OnLevelUpSliderValueChange(int levels);
  void OnUpgradeButtonClick();
  void OnSkillSwitchValueChange(bool isOn);
  Routine Switch(std::shared_ptr<SkillData> skill);
  void OnCloseClick() { closed(); }
  Routine Darken();

  Ui<SkillDetail> about{this, "about"};
  Ui<Button> closeBtn{this, "closeBtn", &SkillDetailPanel::OnCloseClick};
  Ui<SkillDetailCost> costObj{this, "costObj"};
  Ui<SelectNumSliderCtrl> levelUpSliderCtrl{this, "levelUpSliderCtrl", &SkillDetailPanel::OnLevelUpSliderValueChange};
  Ui<SkillDetailUpgradeBtn> unlockButton{this, "unlockButton", &SkillDetailPanel::OnUpgradeButtonClick};
  Ui<SkillDetailUpgradeBtn> levelUpButton{this, "levelUpButton", &SkillDetailPanel::OnUpgradeButtonClick};
  Ui<Node> levelMaxSingal{this, "levelMaxSingal"}, switchObj{this, "switchObj"};
  Ui<UGUISwitcher> switcher{this, "switcher", &SkillDetailPanel::OnSkillSwitchValueChange};
  Ui<OneShotObject> effect{this, "effect"}, unlockEffect{this, "unlockEffect"};
  std::shared_ptr<SkillData> curSkill;
  int shownLevel = 0;  // of that skill, as it was shown
};
