#pragma once
#include "features/war_chess/operation/WarChessPkHero.h"

class WCSkillCtrl;

// Two pieces face to face, before one strikes the other. For the player's own blow it waits for a yes or no; that of
// another it announces for a second.
class WarChessPkContent : public Component {
 public:
  Handle<WCSkillCtrl> skillCtrl;  // of the same page, which confirms skills

  void SetNoramlAttackItem(WCUnitHero& left, WCUnitHero& right, Callback<void()> action = {});
  void SetSkillAttackItem(WCUnitHero& left, WCUnitHero& right);
  void OnOk();
  void OnCancle();
  void OnEnable() override;
  void OnFrame() override;

 private:
  bool IsAimedAt() const;
  void SetItem(WCUnitHero& left, WCUnitHero& right);
  void OnGetHeroInfo(const msg::SCWarChessGetFightHeroInfo& info);
  void AutoHide();
  void OnClickNormalAttack();

  Ui<WarChessPkHero> leftHero{this, "leftHero"}, rightHero{this, "rightHero"};
  Ui<Node> sureContent{this, "sureContent"};
  Ui<Button> sureBtn{this, "attackSureBtn", &WarChessPkContent::OnOk};
  Ui<Button> cancleBtn{this, "attackCancleBtn", &WarChessPkContent::OnCancle};
  Callback<void()> callback;
  bool isNormalAttack = true;
  Handle<WCUnitHero> _left, _right;
};
extern template ClassInfo& ClassInfo::Of<WarChessPkContent>();
