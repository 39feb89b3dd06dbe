#pragma once
#include "features/town/left_bar/ModeTaskTab.h"
#include "features/town/left_bar/TownLeftBar.h"

// What the pages of a mode have at their left edge: its tasks. It slides out of view while there is none.
class ModeLeftBar : public Component {
 public:
  bool isShow = true;  // else slid out of view

  void Show();
  void SetShowHideAnim(bool isToShow);
  void OnShowHideBtn();

 protected:
  virtual ModeTaskTab& TaskTab() const = 0;

 private:
  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;
  void OnToggleValue();
  void OpenTabInternal(bool userClick);

  UiList<Toggle> toggles{this, "toggles", 1};
  Ui<Button> showHide{this, "showHide", &ModeLeftBar::OnShowHideBtn};
  Ui<UGUITweenRotation> buttonTweener{this, "buttonTweener"};
  Ui<UGUITweenPosition> tabsTweener{this, "tabsTweener"};  // the toggle slides with it
};
