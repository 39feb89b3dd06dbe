#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "features/town/left_bar/TownLeftBarGroupTab.h"
#include "features/town/left_bar/TownLeftBarTaskTab.h"
#include "ui/tweens/UGUITweens.h"

struct TaskEventArgs_TASK_STATE_CHANGED;

enum class TownLeftBarTabType { TaskTab, GroupTab };

// Tells of a press on a tab that is open already.
class PressedAgain : public Component {
 public:
  Callback<void()> again;

  void OnDown(PointerEvent&) override { wasOn = toggle->On(); }
  void OnClick(PointerEvent&) override {
    if (wasOn) again();
  }

 private:
  Needs<Toggle> toggle{this};
  bool wasOn = false;
};

// The player's tasks and team at the left edge, one of them at a time.
class TownLeftBar : public Component {
 public:
  static TownLeftBar* Instance() { return instance; }  // the one that was shown last
  bool isShow = true;                                  // else slid out of view

  void Show();
  void Hide();
  void OpenTab(TownLeftBarTabType tabType) { GetToggle(tabType).SetOn(true); }
  Toggle& GetToggle(TownLeftBarTabType tabType) const;
  void OnToggleValueChanged(int tabTypeVal);
  void OnShowHideButtonClick();

 private:
  void OnCreate() override;
  void OnEnable() override;
  void OpenTabInternal(TownLeftBarTabType tabType, bool userClick);
  TownLeftBarTabBase& TabOf(TownLeftBarTabType tabType) const;
  void HandleTaskStateChanged(const TaskEventArgs_TASK_STATE_CHANGED& changed);
  void HandleTeamStateChange() { OpenTab(TownLeftBarTabType::GroupTab); }
  void OnSwitchTaskPage(bool isOpen);

  static inline Handle<TownLeftBar> instance;
  UiList<Toggle> toggles{this, "toggles", 2};
  Ui<TownLeftBarTaskTab> taskTab{this, "taskTab"};
  Ui<TownLeftBarGroupTab> groupTab{this, "groupTab"};
  Ui<Button> showHide{this, "showHide", &TownLeftBar::OnShowHideButtonClick};
  Ui<UGUITweenRotation> buttonTweener{this, "buttonTweener"};
  Ui<UGUITweenPosition> tabsTweener{this, "tabsTweener"};
  Maybe<Toggle> taskToggle{this, "taskToggle"};  // on while the page of tasks is open
  TownLeftBarTabType _activeTabType = TownLeftBarTabType::TaskTab;
  bool _cancelOpenTabOnce = false;
};
extern template ClassInfo& ClassInfo::Of<TownLeftBar>();
