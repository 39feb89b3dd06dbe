/*
 * Two tabs that show a single task of their type, one that is not finished yet. Without such a
 * task the main tab turns to the closing texts, and the plot tab swaps its row for a notice.
 */
#include "features/tasks/pages/book/UIMainTaskTab.h"

#include "features/tasks/TaskData.h"

static Class<UIMainTaskTab> uiMainTaskTabEntry{"UIMainTaskTab"};
static Class<UIPlotTaskTab> uiPlotTaskTabEntry{"UIPlotTaskTab"};

static const TaskLocal* CurrentOf(TaskType type) {
  // This relies on the order of the states: TASK_FINISHED and whatever follows it are passed over.
  return Find(TaskData::Instance().GetTasksByType(type),
              [](const TaskLocal& task) { return task.taskState < TaskState::TASK_FINISHED; });
}

void UIMainTaskTab::Refresh() {
  const auto* task = CurrentOf(TaskType::MAIN_LINE);
  if (task) {
    mainTaskListItem->SetData(*task);
  } else {
    mainTaskListItem->ShowComingSoon();
  }
}

void UIPlotTaskTab::Refresh() {
  const auto* task = CurrentOf(TaskType::TIMELIMIT_ADVENTURE);
  plotTaskListItem.SetActive(task);
  noPlotTaskTab->SetActive(!task);
  if (task) plotTaskListItem->SetData(*task);
}
