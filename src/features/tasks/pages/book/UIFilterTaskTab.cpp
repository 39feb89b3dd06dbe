/*
 * Chooses by state which tasks a list shows and passes the states to ShowTasks. One tab lets the
 * player switch with toggles, the other follows a setting.
 */
#include "features/tasks/pages/book/UIFilterTaskTab.h"

#include "engine/widgets/Toggle.h"

static Class<UIFilterTaskTab> uiFilterTaskTabEntry{"UIFilterTaskTab"};
static Class<UIDailyTaskTab> uiDailyTaskTabEntry{"UIDailyTaskTab"};

void UIFilterTaskTab::Show() {
  // The choice is made anew at each Show: acceptable tasks come up only if nothing is accepted,
  // whatever the player chose before.
  taskFilterType = TasksIn(accepted).empty() ? AcceptableTasks : AcceptedTasks;
  UITaskListTab::Show();
}

void UIFilterTaskTab::SelectFilter(int filter) {
  taskFilterType = filter;
  Refresh();
}

void UIFilterTaskTab::Refresh() {
  static constexpr TaskState acceptable[] = {TaskState::TASK_ACCEPTABLE};
  // The toggles must stand in the order of TaskFilterType, accepted at 0 and acceptable at 1.
  for (int i = 0; i < taskFilterToggles.Count(); ++i) taskFilterToggles[i].SetQuiet(i == taskFilterType);
  if (taskFilterType == AcceptedTasks) {
    ShowTasks(accepted);
  } else {
    ShowTasks(acceptable);
  }
}

void UIDailyTaskTab::Refresh() {
  static constexpr TaskState both[] = {TaskState::TASK_ACCEPTABLE, TaskState::TASK_DOING, TaskState::TASK_OK,
                                       TaskState::TASK_FAIL};
  if (showsAcceptable) {
    ShowTasks(both);
  } else {
    ShowTasks(accepted);
  }
}
