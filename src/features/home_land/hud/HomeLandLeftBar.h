#pragma once
#include "engine/widgets/Toggle.h"
#include "features/home_land/hud/HomeLandLeftBarTaskTab.h"
#include "ui/tweens/UGUITweens.h"

// The home land's tasks at the left edge. It slides out of view while there is none.
class HomeLandLeftBar : public Component {
 public:
  enum class TabType { TaskTab };
  bool isShow = true;

  void Show();
  void SetShowHideAnim(bool isToShow);
  void OnShowHideBtn();
  void OnToggleValue(int tab);
  Toggle& GetToggle(TabType tab) const { return toggles[std::to_underlying(tab)]; }

 private:
  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override { taskTab->RefreshInternal(); }
  void OpenTabInternal(TabType tabType, bool userClick);

  UiList<Toggle> toggles{this, "toggles", 1};
  Ui<HomeLandLeftBarTaskTab> taskTab{this, "taskTab"};
  Ui<Button> showHide{this, "showHide", &HomeLandLeftBar::OnShowHideBtn};
  Ui<UGUITweenRotation> buttonTweener{this, "buttonTweener"};
  Ui<UGUITweenPosition> tabsTweener{this, "tabsTweener"};  // the toggles slide with them
  TabType activeTabType = TabType::TaskTab;
};
