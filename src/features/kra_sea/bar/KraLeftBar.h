#pragma once
#include "engine/widgets/Toggle.h"
#include "features/kra_sea/bar/KraLeftBarTaskTab.h"
#include "features/town/left_bar/TownLeftBar.h"

// What the pages over the open sea and its islands have at their left edge. It slides away by itself while there is
// nothing to do.
class KraLeftBar : public Component {
 public:
  enum class TabType { TaskTab };
  bool isShow = true;  // else slid out of view

  void Show();
  void Hide() { isShow = false; }
  void OnShowHideBtn();
  void SetShowHideAnim(bool shown) {
    if (isShow != shown) OnShowHideBtn();
  }

 private:
  void OnCreate() override;
  void OnToggleValue(TabType tabType);
  void OpenTabInternal(TabType tabType, bool userClick);

  UiList<Toggle> toggles{this, "toggles", 1};
  Ui<KraLeftBarTaskTab> taskTab{this, "taskTab"};
  Ui<Button> showHide{this, "showHide", &KraLeftBar::OnShowHideBtn};
  Ui<UGUITweenRotation> buttonTweener{this, "buttonTweener"};
  Ui<UGUITweenPosition> tabsTweener{this, "tabsTweener"};
  TabType activeTabType = TabType::TaskTab;
};
