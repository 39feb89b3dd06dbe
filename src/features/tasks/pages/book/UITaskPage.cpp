/*
 * Runs the task book: the parameter of an opening or reopening is turned into one tab, which is
 * shown while the others are hidden. The toggles lead to the same ShowTaskTab. OnEnable decides
 * which of the daily and plot toggles can be seen, from a switch and from the tasks at hand.
 * Listeners hear of opening and closing through On_TaskPageSwitch.
 */
#include "features/tasks/pages/book/UITaskPage.h"

#include "features/tasks/Events.h"
#include "features/tasks/TaskData.h"
#include "framework/switches/ModuleEntrance.h"
#include "framework/switches/SwitchManager.h"

using enum UITaskTabType;

static PageClass<UITaskPage> uiTaskPageEntry{"UITaskPage", PopUp};
static const ModuleEntrance uiTaskPageEntrance{"UITaskPage", [](const ModuleArguments& arguments) {
                                                 OpenPage("UITaskPage", TaskPageParam{.tabType = arguments.Number(0)});
                                               }};

void UITaskPage::OnCreate() {
  for (int i = 0; i < taskTabToggles.Count(); ++i) {
    taskTabToggles[i].onChange.Add([this, i](bool isOn) {
      if (isOn) ShowTaskTab(i, -1);
    });
  }
}

static bool HasTeamTask() {
  using enum msg::TaskState;
  return TaskData::Instance().FindTask([](const TaskLocal& task) {
    // TASK_OK and TASK_FAIL are named besides IsActive, so that a team task in either state still
    // keeps its toggle.
    const bool isOpen = task.IsActive() || task.taskState == TASK_OK || task.taskState == TASK_FAIL;
    return isOpen && CommonMethod::GetTaskTabType(task.taskType) == DailyTeamTask;
  });
}

static bool isPlayerHavePlotTask() {
  return TaskData::Instance().FindTask([](const TaskLocal& task) {
    return task.taskType == msg::TaskType::TIMELIMIT_ADVENTURE && task.taskState < TaskState::TASK_FINISHED;
  });
}

void UITaskPage::OnEnable() {
  const auto show = [this](UITaskTabType tab, bool value) {
    taskTabToggles[std::to_underlying(tab)].node.SetActive(value);
  };
  show(DailyPersonTask, SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_DailyTask));
  show(DailyTeamTask, HasTeamTask());
  show(plotTask, isPlayerHavePlotTask());
}

void UITaskPage::DoOpen() {
  SideTaskPage::DoOpen();
  ShowWanted();
  EventManager::TriggerEvent(CommonEvent::On_TaskPageSwitch, true);
}

void UITaskPage::DoReopen() {
  SideTaskPage::DoReopen();
  // Reopened without a parameter, the page stays at the tab it had.
  if (!Params().IsNone()) ShowWanted();
}

// Once, so that it stays where the player goes from there.
void UITaskPage::ShowWanted() {
  const auto param = Params().Is<TaskPageParam>() ? Param<TaskPageParam>() : TaskPageParam{};
  SetParams({});
  // A task id counts only while no tab is named. With tabType -1 and taskId 7 the tab of task 7
  // opens; with tabType 2 and taskId 7 tab 2 opens and nothing is focused.
  if (param.tabType < 0 && param.taskId >= 0) {
    ShowTaskTab(param.taskId);
  } else {
    ShowTaskTab(std::max(param.tabType, 0), -1);
  }
}

void UITaskPage::ShowTaskTab(int tabType, int focusTaskId) {
  const auto tabs = Tabs();
  if (tabType < 0 || tabType >= std::ssize(tabs)) return;
  for (int i = 0; i < std::ssize(tabs); ++i) {
    // Set quietly, since the handler from OnCreate would otherwise call back into this method.
    if (i < taskTabToggles.Count()) taskTabToggles[i].SetQuiet(i == tabType);
    if (i != tabType) tabs[i]->Hide();
  }
  tabs[tabType]->Show();
  // Focus comes after Show, which refreshes the tab, so that the search for the row meets a filled
  // list.
  if (focusTaskId >= 0) tabs[tabType]->FocusOnTask(focusTaskId);
}

void UITaskPage::ShowTaskTab(int taskId) {
  const auto* task = TaskData::Instance().GetTask(taskId);
  // A task that is gone, or whose type has no tab, leads to the main story without a focus.
  const auto tab = task ? CommonMethod::GetTaskTabType(task->taskType) : UITaskTabType::None;
  const bool hasTab = tab != UITaskTabType::None;
  ShowTaskTab(std::to_underlying(hasTab ? tab : MainTask), hasTab ? taskId : -1);
}

void UITaskPage::DoClose(bool immediately) {
  for (UITaskTabBase* tab : Tabs()) tab->Hide();
  EventManager::TriggerEvent(CommonEvent::On_TaskPageSwitch, false);
  SideTaskPage::DoClose(immediately);
}
