#pragma once
#include "features/war_chess/operation/WarChessPkHero.h"

class WCSkillCtrl;

// Two pieces face to face, before one strikes the other. For the player's own blow it waits for a yes or no; that of
// another it announces.
class WarChessPkContent : public Component {
 public:
  Handle<WCSkillCtrl> skillCtrl;  // of the same page, which confirms skills

  void SetNoramlAttackItem(WCUnitHero& left, WCUnitHero& right);
  void SetSkillAttackItem(WCUnitHero& left, WCUnitHero& right);
  void Announce(WCUnitHero& left, WCUnitHero& right);  // until it is hidden
  void OnOk();
  void OnCancle();
  void OnEnable() override;
  void OnFrame() override;

 private:
  bool IsAimedAt() const;
  void SetItem(WCUnitHero& left, WCUnitHero& right);
  void OnGetHeroInfo(const msg::SCWarChessGetFightHeroInfo& info);
  void OnClickNormalAttack();

  Ui<WarChessPkHero> leftHero{this, "leftHero"}, rightHero{this, "rightHero"};
  Ui<Node> sureContent{this, "sureContent"};
  Ui<Button> sureBtn{this, "attackSureBtn", &WarChessPkContent::OnOk};
  Ui<Button> cancleBtn{this, "attackCancleBtn", &WarChessPkContent::OnCancle};
  bool isNormalAttack = true, isAnnounced = false;
  Handle<WCUnitHero> _left, _right;
};
extern template ClassInfo& ClassInfo::Of<WarChessPkContent>();
