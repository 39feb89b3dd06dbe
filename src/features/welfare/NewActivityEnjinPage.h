#pragma once
#include "features/welfare/ActivityEnjinCtr.h"
#include "features/welfare/NewActivityEnjinParam.h"
#include "ui/pages/QXPage.h"
#include "ui/selectors/UGUIToggle.h"

// The activity centre: a menu of what the server's first days, every day and the festivals bring, and the notices.
// Some entries open by themselves, without the menu.
class NewActivityEnjinPage : public QXPage {
 public:
  using Parameter = NewActivityEnjinParam;
  static Parameter Sample() { return {.type = ActivityEnjinType::Welfare}; }

  void DoOpen() override;
  void DoClose(bool immediately) override;

  void RefreshSecondPagePara(int arg01, int arg02);  // where the first days' activities were left

 private:
  struct Menu;
  static const Menu menus[];

  void OnMenu(UGUIToggle& toggle, bool isOn);
  void ChangeMenuCommon(const Menu& menu);
  Any ParameterFor(const Menu& menu) const;
  void LoadActivityUI(const Menu& menu);
  void CloseSubPage();
  void LeaveOpenServerActivities();  // there are none
  void RememberActivity();
  Routine PlayTopEffect();

  Ui<UGUIToggle> welfareBtn{this, "welfareBtn", &NewActivityEnjinPage::OnMenu};
  Ui<UGUIToggle> HotBtn{this, "HotBtn", &NewActivityEnjinPage::OnMenu};
  Ui<UGUIToggle> AnnounceBtn{this, "AnnounceBtn", &NewActivityEnjinPage::OnMenu};
  Ui<UGUIToggle> OpenServerActivityBtn{this, "OpenServerActivityBtn", &NewActivityEnjinPage::OnMenu};
  Ui<Node> AnnounceToggle{this, "AnnounceToggle"}, rootLeft{this, "rootLeft"}, contentRoot{this, "contentRoot"};
  Ui<Node> topEffectPostion{this, "topEffectPostion"}, bgEffectPostion{this, "bgEffectPostion"};

  NewActivityEnjinParam param;
  ActivityEnjinType activityEnjinType = ActivityEnjinType::None;
  Handle<Component> curSubPage;  // an ActivityEnjinCtr
};
