/*
 * Shows the player's battle settings as switches and passes each flip to the code that keeps it.
 * Show reads them afresh, so the panel holds no copy of its own.
 */
#include "battle/panels/controls/BattleConfigPanel.h"

#include "battle/BattleManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/BattlePanelNormal.h"
#include "battle/panels/controls/BattleControlPanel.h"
#include "battle/presentation/BattleBulletManager.h"

void BattleConfigPanel::Show() {
  node.SetActive(true);
  const IBattleTypeResolve* kind = BattleManager::Instance().GetCurResolve();
  // The toggle handler consults this flag, so it is settled before the switch gets its value.
  // Without a battle type the switch is locked and off.
  skipSpecialCameraSkillSwitcher->SetInteractable(kind && kind->IsSkipSpecialCamSkillValid());
  skipSpecialCameraSkillSwitcher = kind && kind->IsSkipSpecialCamSkill();
  showHpBarSwitcher = BattleViewCtrl::isHpbarAlwaysShow();
  showHpPopupSwitcher = BattleManager::GetRecordPopupNumLimit() > 0;
  autoHideUISwitcher = BattleManager::GetAutoHideUILimit() > 0;
  chatsSwitcher = BattleBulletManager::Instance().IsOn();
  leaveButton->SetInteractable(CurrentBattle() && CurrentBattle()->IsCanExit());
}

void BattleConfigPanel::OnSkipSpecialCameraSkillToggle(bool isOn) {
  // A locked switch may show a value the battle type imposes, which must not be saved as the
  // player's wish.
  if (skipSpecialCameraSkillSwitcher->Interactable()) BattleViewCtrl::SetSkipSpecialCamSkill(isOn);
}

void BattleConfigPanel::OnShowHpBarToggle(bool isOn) {
  BattleViewCtrl::ToggleHpBarAlwaysShow(isOn);
  // The control panel has a button for the same setting; its refresh also passes the setting on to
  // the bars.
  if (auto* panel = node.GetAbove<BattlePanelNormal>()) panel->controlPanel->RefreshHpBarSwitch();
}

void BattleConfigPanel::OnShowHpPopupToggle(bool isOn) { BattleManager::RecordPopupNumLimit(isOn); }
void BattleConfigPanel::OnAutoHideUIToggle(bool isOn) { BattleManager::RecordAutoHideUILimit(isOn); }
void BattleConfigPanel::OnChatsToggle(bool isOn) { BattleBulletManager::Instance().SwitchBullet(isOn); }
void BattleConfigPanel::OnExitButtonClick() { BattleControlPanel::AskToExit(); }
