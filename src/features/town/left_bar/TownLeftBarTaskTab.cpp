/*
 * Builds the list of current tasks and hints and decides which entry to highlight and scroll to.
 * Events and showing the tab just raise a flag; the next OnFrame rebuilds the list once, however
 * many requests came in. A rebuild clears the two selections, collects entries, fills them, fits
 * the view's height and then looks for the entry to focus. Picking tasks and filling entries set
 * the selections as they go, so the focus check has to come last.
 */
#include "features/town/left_bar/TownLeftBarTaskTab.h"

#include "base/Clock.h"
#include "data/Events.h"
#include "data/union/UnionData.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskOrder.h"
#include "framework/events/EventManager.h"
#include "framework/time/TimerManager.h"
#include "scene/Events.h"
#include "tables/TableConfig.h"
#include "ui/pages/PageManager.h"
#include "ui/scrolling/UIScrollRectMethod.h"

using enum TownLeftBarTaskListItemType;
using enum msg::TaskState;

static Class<TownLeftBarTaskTab> townLeftBarTaskTabEntry{"TownLeftBarTaskTab"};

void TownLeftBarTaskTab::Show(bool userIssued) {
  TownLeftBarTabBase::Show(userIssued);
  Refresh();
}

void TownLeftBarTaskTab::ReShow(bool userIssued) {
  // Showing the tab again from code does nothing here; only the player's own press on the toggle
  // opens the full page.
  if (userIssued && node.ActiveInTree()) OpenPage("UITaskPage");
}

void TownLeftBarTaskTab::OnEnable() {
  Refresh();
  for (const auto event : {CommonEvent::ON_TASK_TASKLIST_UPDATE_DONE, CommonEvent::ON_DAILY_RECOMMEND_INFO_UPDATE,
                           CommonEvent::On_RefreshTownLeftBarTaskTab}) {
    On(event, [this] { Refresh(); });
  }
  On(CommonEvent::On_SceneEntered, [this] { CallLater(1, [this] { CheckFocusingTask(); }); });
}

void TownLeftBarTaskTab::OnBtnTaskPage() {
  const bool isOpen = PageManager::Instance().IsOpen("UITaskPage");
  if (isOpen) {
    ClosePage("UITaskPage");
  } else {
    OpenPage("UITaskPage");
  }
}

void TownLeftBarTaskTab::OnFrame() {
  if (std::exchange(_shouldRefresh, false)) RefreshInternal();
  // Target texts change as the entries tick, and so may their heights; the view is therefore
  // fitted again from time to time.
  if (_passiveTimer.Update(TheClock().delta) > 0) AdjustLayout();
}

void TownLeftBarTaskTab::CheckGuideTaskId(const TaskLocal& task) {
  const std::span<const int> guideTasks = TableConfig::showGuideItemTaskIds;
  // The first match in GetAllTasks order wins, since sorting comes later.
  if (selectedGuideTaskId != -1 || std::ranges::count(guideTasks, task.taskId) == 0) return;
  // The insert fails for an id picked in an earlier refresh, so such a task is passed over and
  // another listed one may have its turn.
  if (clickedGuideTaskIds.insert(task.taskId).second) selectedGuideTaskId = task.taskId;
}

// What begins or ends by itself is left out.
std::vector<TaskLocal*> TownLeftBarTaskTab::TasksToShow() {
  std::vector<TaskLocal*> shown;
  for (TaskLocal* task : TaskData::Instance().GetAllTasks()) {
    if (task->taskType == TaskType::KRA_TASK || task->taskType == TaskType::HOME_TASK) continue;
    // A continue inside this switch goes on to the next task; a break leads to the guide check and
    // the push below.
    switch (task->taskState) {
      case TASK_ACCEPTABLE:
        if (task->taskType == TaskType::SIDE_LINE) continue;
        if (task->AcceptType() == TaskAcceptHandOverType::Direct && task->CheckGetTime()) continue;
        break;
      case TASK_OK:
        if (task->HandOverType() == TaskAcceptHandOverType::Direct) continue;
        break;
      case TASK_DOING: break;
      // Failed tasks are listed but cannot become the guide task.
      case TASK_FAIL: shown.push_back(task); continue;
      default: continue;
    }
    CheckGuideTaskId(*task);
    shown.push_back(task);
  }
  CommonMethod::SortTaskList(shown);
  return shown;
}

void TownLeftBarTaskTab::RefreshInternal() {
  const auto& data = TaskData::Instance();
  const auto& logic = TaskLogic::Instance();
  // Cleared before TasksToShow and the fills, which set them again.
  selectedDailyTaskId = selectedGuideTaskId = -1;

  std::vector<Entry> entries;
  const auto addHint = [&]<class Hint>(const char* name, Hint hint) {
    entries.push_back({name, [hint](TownLeftBarTaskListItem& item) { item.SetData(hint); }});
  };
  const auto isCurrent = [](const TaskLocal* task) { return task->taskState < TASK_FINISHED; };
  // True also when there is no main-line task at all; the hint then stands first in the list.
  if (std::ranges::none_of(data.GetTasksByType(TaskType::MAIN_LINE), isCurrent)) {
    addHint("comingSoonHintItem", ComingSoonHintInfo());
  }
  for (TaskLocal* task : TasksToShow()) {
    // The entry holds the bare task pointer, so it must be used before TaskData changes; the list
    // of entries lives only for this call.
    entries.push_back({fmt::format("taskItem_{}", task->taskId), [this, task](TownLeftBarTaskListItem& item) {
                         item.SetData(*task);
                         ShowNotice(item, *task);
                       }});
  }
  if (logic.ShouldShowDailyTaskPersonTaskHint) addHint("dailyTaskPersonHintItem", DailyTaskPersonHintInfo());
  if (logic.ShouldShowDailyTaskTeamTaskHint) addHint("dailyTaskTeamHintItem", DailyTaskTeamHintInfo());
  if (Data<UnionData>().haveUnionTask) addHint("UnionTask", UnionTaskGetTipInfo());

  listItemTemplate.Show(entries, [](TownLeftBarTaskListItem& item, const Entry& entry) {
    item.ResetData();
    item.node.SetName(entry.name);
    entry.fill(item);
  });
  AdjustLayout();
  CheckFocusingTask();
}

void TownLeftBarTaskTab::ShowNotice(TownLeftBarTaskListItem& item, const TaskLocal& task) {
  const auto& logic = TaskLogic::Instance();
  // A daily loop counts as new only at its first step; at step 2 the id may still be in the set,
  // but it no longer counts.
  const bool isNewDaily = logic.NewDailyTaskIds.contains(task.taskId) && task.CurrentLoopStep() == 1;
  if (isNewDaily) selectedDailyTaskId = task.taskId;
  const bool isOfUnion = task.taskType == TaskType::UNION_TASK;
  item.SetNewTaskNoticeActive(isOfUnion ? logic.NewUnionTaskIds.contains(task.taskId) : isNewDaily);
}

void TownLeftBarTaskTab::AdjustLayout() {
  TownLeftBarTaskListItem::FitView(*scrollView, listItemTemplate.Shown(), maxDisplayItemSize);
}

TownLeftBarTaskListItem* TownLeftBarTaskTab::FindItem(
    const std::function<bool(const TownLeftBarTaskListItem&)>& test) const {
  for (const auto& item : listItemTemplate.Shown()) {
    if (test(*item)) return item;
  }
  return nullptr;
}

void TownLeftBarTaskTab::HighlightTask(int taskId) {
  // Hints have the task id -1, so without the test for taskId >= 0 a call with -1 would light them
  // all up instead of clearing the highlight.
  for (const auto& item : listItemTemplate.Shown()) item->SetHighlight(taskId >= 0 && item->TaskId() == taskId);
}

void TownLeftBarTaskTab::HighlightTask(TownLeftBarTaskListItemType type) {
  for (const auto& item : listItemTemplate.Shown()) item->SetHighlight(item->Type() == type);
}

void TownLeftBarTaskTab::SetGuideItemActive(int taskId, bool active) {
  for (const auto& item : listItemTemplate.Shown()) item->SetGuideItemActive(active && item->TaskId() == taskId);
}

void TownLeftBarTaskTab::ScrollToTaskListItem(int taskId) {
  const auto* item = FindItem([=](const auto& each) { return each.TaskId() == taskId; });
  if (item) UIScrollRectMethod::ScrollToItem(scrollView, &item->node);
}

void TownLeftBarTaskTab::ScrollToTaskListItem(TownLeftBarTaskListItemType type) {
  const auto* item = FindItem([=](const auto& each) { return each.Type() == type; });
  if (item) UIScrollRectMethod::ScrollToItem(scrollView, &item->node);
}

bool TownLeftBarTaskTab::CheckFocusingTask() {
  const auto& logic = TaskLogic::Instance();
  const auto type = logic.FocusingTownLeftBarItemType;
  if (type == DailyTaskPersonHint || type == DailyTaskTeamHint || type == UnionTaskLeftHint) {
    HighlightTask(type);
    ScrollToTaskListItem(type);
    return true;
  }
  // Order of choice: the focused task, then the guide task, then a new daily one. With no focus,
  // guide task 12 and daily task 30, entry 12 is highlighted.
  int taskId = type == Task ? logic.FocusingTaskId : -1;
  if (taskId == -1) {
    SetGuideItemActive(selectedGuideTaskId, selectedGuideTaskId != -1);
    taskId = selectedGuideTaskId != -1 ? selectedGuideTaskId : selectedDailyTaskId;
  }
  HighlightTask(taskId);
  // A search for -1 would scroll to a hint.
  if (taskId != -1) ScrollToTaskListItem(taskId);
  return taskId != -1;
}

template ClassInfo& ClassInfo::Of<TownLeftBarTaskTab>();
