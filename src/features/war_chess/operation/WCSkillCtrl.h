#pragma once
#include "features/war_chess/operation/WCSkillBtn.h"

// What the player's piece can do in its turn: its skills, waiting, and a yes or no once a target is chosen.
class WCSkillCtrl : public Component {
 public:
  void InitSkillBtns(WCUnitHero& hero);
  void SetWaitState(bool isWait);  // else what is chosen can be cancelled
  void SetAttackSureState(bool isSure);
  void HideSkillContent();
  void ShowSkillContent(bool isShow) { skillContent.SetActive(isShow); }
  void RefreshSkillBtn();
  void OnClickSkill() { SetWaitState(false); }
  void OnClickSkillGrid() { SetAttackSureState(true); }

  void OnOK();
  void OnCancle();
  void OnClickCancle();
  void OnClickWait();

 private:
  Ui<Node> skillContent{this, "skillContent"}, attackSureContent{this, "attackSureContent"};
  UiList<WCSkillBtn> skillBtns{this, "skillBtns", 4};
  Ui<Button> waitBtn{this, "waitBtn", &WCSkillCtrl::OnClickWait};
  Ui<Button> cancleBtn{this, "cancleBtn", &WCSkillCtrl::OnClickCancle};
  Ui<Button> sureBtn{this, "skillSureBtn", &WCSkillCtrl::OnOK};
  Ui<Button> notSureBtn{this, "skillCancleBtn", &WCSkillCtrl::OnCancle};
};
extern template ClassInfo& ClassInfo::Of<WCSkillCtrl>();
