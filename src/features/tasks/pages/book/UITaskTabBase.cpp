/*
 * Keeps task tabs up to date: showing one refreshes it, and so do the events for the task list and
 * the chapter. List tabs pick tasks by type and state, sort them and hand them to the scroll view.
 */
#include "features/tasks/pages/book/UITaskTabBase.h"

#include "common/UICommonMethod.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskOrder.h"
#include "framework/events/EventManager.h"

void UITaskTabBase::Show() {
  node.SetActive(true);
  Refresh();
}

void UITaskTabBase::OnEnable() {
  for (const auto event : {CommonEvent::ON_TASK_TASKLIST_UPDATE, CommonEvent::ON_TASK_CHAPTERINFO_UPDATE}) {
    On(event, [this] { Refresh(); });
  }
}

void UITaskListTab::FocusOnTask(int taskId) {
  // Kept for later calls of ShowTasks; the scrolling below only concerns the list as it is now.
  focusingTaskId = taskId;
  UICommonMethod::ScrollToItem(scrollView->ScrollRect(), [taskId](const Node& row) {
    const auto* item = row.Get<TaskListItemBase>();
    return item && item->TaskId() == taskId;
  });
}

std::vector<TaskLocal*> UITaskListTab::TasksIn(States states) const {
  return All(TaskData::Instance().GetAllTasks(), [&](const TaskLocal& task) {
    return std::ranges::count(*taskTypes, task.taskType) > 0 && std::ranges::count(states, task.taskState) > 0;
  });
}

void UITaskListTab::ShowTasks(States states) {
  auto tasks = TasksIn(states);
  // The focused task goes to the front before the sort, so it leads its equals only as long as
  // SortTaskList keeps their order.
  std::ranges::stable_partition(tasks, [this](const TaskLocal* task) { return task->taskId == focusingTaskId; });
  CommonMethod::SortTaskList(tasks);
  scrollView->Show(tasks, [](UITaskListItem& row, const TaskLocal* task) { row.SetData(*task); });
  scrollView.SetActive(!tasks.empty());
  noTaskNotice->SetActive(tasks.empty());
}
