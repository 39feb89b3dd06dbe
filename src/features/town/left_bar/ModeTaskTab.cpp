/*
 * Lists the tasks of one type that can be taken, are under way or can be handed in. Refresh only
 * raises flags, so several calls before the next RefreshIfDue cost one redraw.
 */
#include "features/town/left_bar/ModeTaskTab.h"

#include "features/tasks/TaskData.h"
#include "features/tasks/TaskLogic.h"
#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "ui/pages/PageManager.h"

void ModeTaskTab::ReShow(bool userIssued) {
  if (userIssued) OpenPage(PageOfAll());
}

void ModeTaskTab::OnEnable() {
  // Only the redraw is asked for, not news, so that merely enabling the tab does not make the bar
  // slide.
  _shouldRefresh = true;
  On(CommonEvent::On_SceneEntered, [this] { CallLater(1, {this, &ModeTaskTab::HighlightTask}); });
}

bool ModeTaskTab::RefreshIfDue() {
  if (!std::exchange(_shouldRefresh, false)) return false;
  using enum TaskState;
  const auto tasks = All(TaskData::Instance().GetTasksByType(Type()), [](const TaskLocal& task) {
    return task.taskState == TASK_ACCEPTABLE || task.taskState == TASK_DOING || task.taskState == TASK_OK;
  });
  listItemTemplate.Show(tasks, [](TownLeftBarTaskListItem& item, const TaskLocal* task) {
    item.ResetData();
    item.node.SetName(fmt::format("taskItem_{}", task->taskId));
    item.SetData(*task);
  });
  TownLeftBarTaskListItem::FitView(*scrollView, listItemTemplate.Shown(), maxDisplayItemSize);
  // The list has just been filled anew, so the mark has to be set again.
  HighlightTask();
  return std::exchange(_isNews, false);
}

void ModeTaskTab::HighlightTask() {
  const int focused = TaskLogic::Instance().FocusingTaskId;
  // A negative focused id means that no task is marked.
  for (const auto& item : listItemTemplate.Shown()) item->SetHighlight(focused >= 0 && item->TaskId() == focused);
}
