/*
 * Fills the bar's list with the open-sea tasks and marks the one in focus. Refresh merely raises a
 * flag, and OnFrame does the work, so several task events within a frame cost one rebuild. Each
 * rebuild also tells the bar whether to stay in view.
 */
#include "features/kra_sea/bar/KraLeftBarTaskTab.h"

#include "common/UICommonMethod.h"
#include "features/kra_sea/bar/KraLeftBar.h"
#include "features/kra_sea/bar/KraTasks.h"
#include "features/tasks/TaskLogic.h"
#include "framework/events/EventManager.h"
#include "ui/pages/PageManager.h"

static Class<KraLeftBarTaskTab> kraLeftBarTaskTabEntry{"KraLeftBarTaskTab"};

void KraLeftBarTaskTab::ReShow(bool userIssued) {
  TownLeftBarTabBase::ReShow(userIssued);
  if (userIssued) OpenPage("KraTaskPage");
}

void KraLeftBarTaskTab::OnEnable() {
  using enum CommonEvent::Id;
  Refresh();
  for (const int event : {ON_TASK_TASKLIST_UPDATE_DONE, On_RefreshTownLeftBarTaskTab}) On(event, [this] { Refresh(); });
  On(On_SceneEntered, [this] { CallLater(1, {this, &KraLeftBarTaskTab::HighlightTask}); });
}

void KraLeftBarTaskTab::OnFrame() {
  if (std::exchange(_shouldRefresh, false)) RefreshInternal();
}

void KraLeftBarTaskTab::RefreshInternal() {
  const auto tasks = KraTasks();
  listItemTemplate.Show(tasks, [](TownLeftBarTaskListItem& item, const TaskLocal* task) {
    item.ResetData();
    item.node.SetName(fmt::format("taskItem_{}", task->taskId));
    item.SetData(*task);
  });
  UICommonMethod::AutoAdjustScrollViewportSize(*scrollView, maxDisplayItemSize);
  HighlightTask();
  // An empty list slides the bar out and a filled one brings it back. leftBar is unset until the
  // bar's OnCreate has run, hence the check.
  if (leftBar) leftBar->SetShowHideAnim(!tasks.empty());
}

void KraLeftBarTaskTab::HighlightTask() {
  for (const auto& item : listItemTemplate.Shown())
    item->SetHighlight(item->TaskId() == TaskLogic::Instance().FocusingTaskId);
}
