#pragma once
#include "features/union_fight/pages/techs/UFTecSkillDetailPanel.h"
#include "ui/pages/QXPage.h"

// The command centre, where the union's leaders improve the fortresses that it holds in sea fights.
class UFTecSkillPage : public QXPage {
 public:
  void DoOpen() override;
  void DoReturn() override;

 private:
  void ReceiveControlCenter(const msg::SCEnterControlCenter& reply);
  void ReceiveUpdateControlCenterSkill(const msg::SCUpgradeControlCenterSkill& reply);
  void Choose(int skillId);

  Cell<UFTecSkillItem> itemPerfab{this, "itemPerfab"};
  Ui<UFTecSkillDetailPanel> detailPanel{this, "detailPanel"};
  int chosen = 0;  // skill
};
