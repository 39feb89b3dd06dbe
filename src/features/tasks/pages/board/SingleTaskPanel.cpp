/*
 * Lays out the personal errands as cards that share one detail panel, with the counts above them.
 */
#include "features/tasks/pages/board/SingleTaskPanel.h"

static Class<SingleTaskPanel> singleTaskPanelEntry{"SingleTaskPanel"};

// What was accepted comes first.
void SingleTaskPanel::Show(const msg::SCGetDailyTaskList& list) {
  auto tasks = list.personTaskList;
  // This sorts a copy and keeps the server's order within both groups: if B and D of A, B, C, D
  // are accepted, the cards run B, D, A, C.
  std::ranges::stable_partition(tasks,
                                [](const auto& each) { return each->taskState == msg::DailyTaskState::HAS_ACCEPTED; });
  task.Show(tasks, [this](SingleTaskItem& item, const auto& each) {
    item.SetData(each);
    item.explain = {&*detial, &SingleTaskDetial::OpenTaskInfo};
  });
  RefreshTop(list);
}

void SingleTaskPanel::RefreshTop(const msg::SCGetDailyTaskList& list) {
  // With 1 of 3 refreshes used the text is 2/3 and freshObj shows; with 3 used it is 0/3 and
  // diamondObj takes its place.
  const int left = list.totalRefreshTimes - list.refreshTimes;
  reciveText = fmt::format("{}/{}", list.personTaskGetNum, list.totalPersonGetNum);
  refreshText = fmt::format("{}/{}", left, list.totalRefreshTimes);
  diamondObj->SetActive(left < 1);
  freshObj->SetActive(left > 0);
}
