/*
 * Shows the open sea's tasks in three states and, when opened with a parameter, focuses on the
 * task it names.
 */
#include "features/open_sea/bar/KraTaskPage.h"

static Class<KraDailyTaskTab> kraDailyTaskTabEntry{"KraDailyTaskTab"};
static const PageClass<KraTaskPage> kraTaskPageEntry{"KraTaskPage", PopUp};

void KraDailyTaskTab::Refresh() {
  static constexpr TaskState shown[] = {TaskState::TASK_ACCEPTABLE, TaskState::TASK_DOING, TaskState::TASK_OK};
  ShowTasks(shown);
}

// Unfolds the entry with this id before the base class does its own focusing; an id without an
// entry unfolds nothing.
void KraDailyTaskTab::FocusOnTask(int taskId) {
  for (auto* item : node.GetAllBelow<UITaskListItem>()) {
    if (item->TaskId() == taskId) item->Unfold(true);
  }
  UITaskListTab::FocusOnTask(taskId);
}

void KraTaskPage::DoOpen() {
  SideTaskPage::DoOpen();
  dailyTab->Show();
  if (Params().Is<KraTaskPageParam>()) dailyTab->FocusOnTask(Param<KraTaskPageParam>().taskId);
}

void KraTaskPage::DoClose(bool immediately) {
  dailyTab->Hide();
  SideTaskPage::DoClose(immediately);
}
