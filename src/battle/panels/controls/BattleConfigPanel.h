/*
 * Binds each switch and button of the settings panel to its handler. Flips take effect at once, so
 * closing has nothing to save.
 */
#pragma once
#include "ui/selectors/UGUISwitcher.h"

// What this player wants to see in battles.
class BattleConfigPanel : public Component {
 public:
  // Open the panel through this and not by activating the node, since this is what sets the
  // switches to the current settings.
  void Show();
  void Hide() { node.SetActive(false); }

 private:
  void OnSkipSpecialCameraSkillToggle(bool isOn);
  void OnShowHpBarToggle(bool isOn);
  void OnShowHpPopupToggle(bool isOn);
  void OnAutoHideUIToggle(bool isOn);
  void OnChatsToggle(bool isOn);
  void OnExitButtonClick();

  Ui<UGUISwitcher> skipSpecialCameraSkillSwitcher{this, "skipSpecialCameraSkillSwitcher",
                                                  &BattleConfigPanel::OnSkipSpecialCameraSkillToggle};
  Ui<UGUISwitcher> showHpBarSwitcher{this, "showHpBarSwitcher", &BattleConfigPanel::OnShowHpBarToggle};
  Ui<UGUISwitcher> showHpPopupSwitcher{this, "showHpPopupSwitcher", &BattleConfigPanel::OnShowHpPopupToggle};
  Ui<UGUISwitcher> autoHideUISwitcher{this, "autoHideUISwitcher", &BattleConfigPanel::OnAutoHideUIToggle};
  Ui<UGUISwitcher> chatsSwitcher{this, "chatsSwitcher", &BattleConfigPanel::OnChatsToggle};
  // Only asks whether to leave; the panel stays open behind the question.
  Ui<Button> leaveButton{this, "leaveButton", &BattleConfigPanel::OnExitButtonClick};
  // Continue and close do the same: both just switch the node off.
  Ui<Button> continueButton{this, "continueButton", &BattleConfigPanel::Hide};
  Ui<Button> closeBtn{this, "closeBtn", &BattleConfigPanel::Hide};
};
