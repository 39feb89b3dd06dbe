#pragma once
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// How the crew feels, what that costs in battle, and what lifts it again.
class MoralePage : public QXPage {
 public:
  void DoOpen() override;
  void RefreshData();
  void OnClickRecovery() { Run(Recover()); }

 private:
  void ReceivedMoraleRecover(int /*morale*/) { ShowValues(); }
  void ShowValues();
  Routine Recover();

  Ui<Text> moraleValue{this, "moraleValue"}, proDecr{this, "proDecr"};
  Ui<Text> moralRule{this, "moralRule"}, influence{this, "influence"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> needItemNum{this, "needItemNum"};
  UiList<Text> attributeAttenuations{this, "attributeAttenuations", 4};  // the worst first
  Ui<Button> recoverBtn{this, "recoverBtn", &MoralePage::OnClickRecovery};
};
