/*
 * Switches the left edge between tasks and team. A tab is opened by setting its toggle, whose
 * change event leads through OnToggleValueChanged to OpenTabInternal; Show goes there directly
 * with the tab that was last active. Task and team events take the same way through OpenTab.
 */
#include "features/town/left_bar/TownLeftBar.h"

#include "features/tasks/Events.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskEvent.h"
#include "features/team/Events.h"
#include "features/town/SlideAway.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"

using enum TownLeftBarTabType;

static Class<TownLeftBar> townLeftBarEntry{"TownLeftBar"};

// The enum's values are also the indexes into toggles, so the order of both must match.
static constexpr TownLeftBarTabType tabTypes[] = {TaskTab, GroupTab};

void TownLeftBar::OnCreate() {
  buttonTweener->SetEnabled(false);
  tabsTweener->SetEnabled(false);
  for (const auto type : tabTypes) {
    Toggle& toggle = GetToggle(type);
    toggle.onChange.Add([this, type](bool) { OnToggleValueChanged(std::to_underlying(type)); });
    toggle.node.Add<PressedAgain>().again = [this, type] { OnToggleValueChanged(std::to_underlying(type)); };
  }
}

void TownLeftBar::Show() {
  instance = this;
  node.SetActive(true);
  // Hide leaves isShow false, so a bar that was hidden slides in again here and its toggles are
  // unlocked.
  if (!isShow) OnShowHideButtonClick();
  OpenTabInternal(_activeTabType, false);
}

void TownLeftBar::Hide() {
  isShow = false;
  for (const auto type : tabTypes) TabOf(type).Hide();
  node.SetActive(false);
}

void TownLeftBar::OnEnable() {
  On(CommonEvent::ON_TASK_STATE_CHANGED, &TownLeftBar::HandleTaskStateChanged);
  On(CommonEvent::ON_CREATE_TEAM, &TownLeftBar::HandleTeamStateChange);
  On(CommonEvent::On_TaskPageSwitch, &TownLeftBar::OnSwitchTaskPage);
}

Toggle& TownLeftBar::GetToggle(TownLeftBarTabType tabType) const { return toggles[std::to_underlying(tabType)]; }

TownLeftBarTabBase& TownLeftBar::TabOf(TownLeftBarTabType tabType) const {
  if (tabType == GroupTab) return *groupTab;
  return *taskTab;
}

void TownLeftBar::OpenTabInternal(TownLeftBarTabType tabType, bool userClick) {
  _activeTabType = tabType;
  for (const auto type : tabTypes) {
    auto& tab = TabOf(type);
    tab.Init();
    // Tabs other than the wanted one are hidden. The wanted one gets ReShow if it is already open,
    // which lets it answer a second press differently from a first.
    if (type != tabType) {
      if (tab.IsShow()) tab.Hide();
      continue;
    }
    if (tab.IsShow()) {
      tab.ReShow(userClick);
    } else {
      tab.Show(userClick);
    }
    tab.Refresh();
  }
}

void TownLeftBar::OnToggleValueChanged(int tabTypeVal) {
  constexpr auto team = ModuleSwitchType::Switch_Team;
  const auto type = static_cast<TownLeftBarTabType>(tabTypeVal);
  // A toggle reports going off as well, and only the one that is now on may open its tab.
  if (!GetToggle(type).On()) return;
  const auto& switches = SwitchManager::Instance();
  if (type == GroupTab && !switches.GetSwitchStatesBySwitchType(team)) {
    switches.SwitchConditionLimitPopTip(team);
    // Must be set before the toggle moves back. The change to the tasks then comes through here
    // again, uses up the flag and stops, so it does not count as a press on the task tab.
    _cancelOpenTabOnce = true;  // the tasks are still there
    return GetToggle(TaskTab).SetOn(true);
  }
  if (!std::exchange(_cancelOpenTabOnce, false)) OpenTabInternal(type, true);
}

void TownLeftBar::OnShowHideButtonClick() {
  buttonTweener->Play(isShow);
  Run(SlideAway(*tabsTweener, isShow));
  for (Toggle* toggle : toggles) toggle->SetInteractable(!isShow);
  isShow = !isShow;
}

void TownLeftBar::HandleTaskStateChanged(const TaskEventArgs_TASK_STATE_CHANGED& changed) {
  if (_activeTabType == TaskTab) return;
  const auto* task = TaskData::Instance().GetTask(changed.taskId);
  // Only an active task pulls the player away from the team tab.
  if (task && task->IsActive()) OpenTab(TaskTab);
}

void TownLeftBar::OnSwitchTaskPage(bool isOpen) {
  if (taskToggle) taskToggle->SetQuiet(isOpen);
}

template ClassInfo& ClassInfo::Of<TownLeftBar>();
