/*
 * Lists the home tasks that can be accepted, are under way or are done, and highlights the one in
 * focus. Refresh only marks the list as stale, and RefreshInternal does the work.
 */
#include "features/home_land/hud/HomeLandLeftBarTaskTab.h"

#include "features/home_land/hud/HomeLandLeftBar.h"
#include "features/tasks/TaskData.h"
#include "framework/events/EventManager.h"
#include "ui/pages/PageManager.h"

static Class<HomeLandLeftBarTaskTab> homeLandLeftBarTaskTabEntry{"HomeLandLeftBarTaskTab"};

void HomeLandLeftBarTaskTab::ReShow(bool userIssued) {
  if (userIssued) OpenPage("HomeRightTaskPage");
}

void HomeLandLeftBarTaskTab::OnEnable() {
  Refresh();
  On(CommonEvent::On_SceneEntered, [this] { CallLater(1, {this, &HomeLandLeftBarTaskTab::HighlightFocusingTask}); });
}

void HomeLandLeftBarTaskTab::RefreshInternal() {
  // Reading and clearing the mark in one step turns several Refresh calls into one rebuild.
  if (!std::exchange(_shouldRefresh, false)) return;
  using enum msg::TaskState;
  auto tasks = TaskData::Instance().GetTasksByType(TaskType::HOME_TASK);
  std::erase_if(tasks, [](const TaskLocal* task) {
    return task->taskState != TASK_ACCEPTABLE && task->taskState != TASK_DOING && task->taskState != TASK_OK;
  });
  listItemTemplate.Show(tasks, [](TownLeftBarTaskListItem& item, const TaskLocal* task) {
    item.ResetData();
    item.node.SetName(fmt::format("taskItem_{}", task->taskId));
    item.SetData(*task);
  });
  TownLeftBarTaskListItem::FitView(*scrollView, listItemTemplate.Shown(), maxDisplayItemSize);
  // The rows have just been filled again, so their highlight must be set anew.
  HighlightFocusingTask();
  if (leftBar) leftBar->SetShowHideAnim(!tasks.empty());
}

void HomeLandLeftBarTaskTab::HighlightFocusingTask() {
  const int focused = TaskLogic::Instance().FocusingTaskId;
  // A negative id means that no task is in focus, and then each row loses its highlight.
  for (const auto& item : listItemTemplate.Shown()) item->SetHighlight(focused >= 0 && item->TaskId() == focused);
}
