/*
 * Switches the skill panel between choosing a skill, cancelling it and confirming a target, and
 * passes the player's answer to WCUnitOperateManager. The panel only changes what is visible; the
 * chosen step itself lives in the manager.
 */
#include "features/war_chess/operation/WCSkillCtrl.h"

#include "engine/templates/Class.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/WarChessCopyManager.h"

template ClassInfo& ClassInfo::Of<WCSkillCtrl>();
static Class<WCSkillCtrl> warChessSkillsEntry{"WCSkillCtrl"};

void WCSkillCtrl::InitSkillBtns(WCUnitHero& hero) {
  node.SetActive(true);
  SetAttackSureState(false);
  int index = 0;
  for (const auto& button : skillBtns) button->SetItem(hero, index++);
  SetWaitState(true);
}

void WCSkillCtrl::SetWaitState(bool isWait) {
  waitBtn.SetActive(isWait);
  cancleBtn.SetActive(!isWait);
}

void WCSkillCtrl::SetAttackSureState(bool isSure) {
  attackSureContent.SetActive(isSure);
  skillContent.SetActive(!isSure);
}

void WCSkillCtrl::HideSkillContent() {
  node.SetActive(false);
  attackSureContent.SetActive(false);
}

void WCSkillCtrl::RefreshSkillBtn() {
  for (const auto& button : skillBtns) button->RefreshSkillBtn();
}

void WCSkillCtrl::OnOK() {
  if (auto& operation = WarChess().operateManager) operation->StartServerOperete();
}

void WCSkillCtrl::OnCancle() {
  // Brings the skills back in place of the yes and no; OnClickCancle then does the part both
  // cancel buttons share.
  SetAttackSureState(false);
  OnClickCancle();
}

void WCSkillCtrl::OnClickCancle() {
  SetWaitState(true);
  if (auto& operation = WarChess().operateManager) operation->OnSkillOrAttackCancle();
}

void WCSkillCtrl::OnClickWait() {
  auto& operation = WarChess().operateManager;
  // IsCanOperation stands last since it pops up a tip while the piece walks.
  if (WarChess().IsPlayerRound() && operation->IsExsitOperateGrid() && operation->IsCanOperation()) operation->Wait();
}
