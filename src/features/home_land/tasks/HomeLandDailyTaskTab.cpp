/*
 * Narrows the general task list to the home's open tasks, and unfolds the one that is asked for.
 */
#include "features/home_land/tasks/HomeLandDailyTaskTab.h"

static Class<HomeLandDailyTaskTab> homeLandDailyTaskTabEntry{"HomeLandDailyTaskTab"};

void HomeLandDailyTaskTab::Refresh() {
  using enum TaskState;
  // Finished tasks are left out.
  static constexpr TaskState current[] = {TASK_ACCEPTABLE, TASK_DOING, TASK_OK};
  ShowTasks(current);
}

void HomeLandDailyTaskTab::FocusOnTask(int taskId) {
  UITaskListTab::FocusOnTask(taskId);
  const auto items = node.GetAllBelow<UITaskListItem>(false);
  const auto wanted = std::ranges::find(items, taskId, &UITaskListItem::TaskId);
  // A task that isn't among the items leaves them all as they were.
  if (wanted != items.end()) (*wanted)->Unfold(true);
}
