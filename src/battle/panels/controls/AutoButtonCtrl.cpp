/*
 * Keeps the button's pulse in step with the battle's auto state, and fires a tip for players who
 * have not yet seen that state change.
 */
#include "battle/panels/controls/AutoButtonCtrl.h"

#include "battle/flow/BattleViewCtrl.h"
#include "engine/device/Preferences.h"
#include "framework/switches/SwitchManager.h"

void AutoButtonCtrl::OnBattleBegin() {
  const BattleViewCtrl* battle = CurrentBattle();
  // Modes above 1, such as a replay, get neither pulse nor tip at the start.
  if (!battle || battle->GetSetAutoType() > 1) return;
  Pulse(isAuto = battle->IsAuto());
  const bool isNew = ThePreferences().Int(FIRST_AUTO_TIP_STR) <= 0 && !battle->IsGuided();
  if (isNew && !isAuto && SwitchManager::Instance().GetSwitchStates("AutoFight")) firstAutoTip->Fire();
}

void AutoButtonCtrl::OnFrame() {
  // isAuto is the state last drawn, so the tween restarts only on a change.
  if (!CurrentBattle() || CurrentBattle()->IsAuto() == isAuto) return;
  Pulse(isAuto = !isAuto);
  firstAutoTip->Clear();
  ThePreferences().Set(FIRST_AUTO_TIP_STR, 1);
}

void AutoButtonCtrl::Pulse(bool isOn) {
  tweener->ResetToBeginning();
  if (isOn) {
    tweener->PlayForward();
  } else {
    tweener->SetEnabled(false);
  }
}
