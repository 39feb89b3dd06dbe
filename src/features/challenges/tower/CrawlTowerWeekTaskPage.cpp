/*
 * Shows the week's tasks and claims their rewards. The page works on its own copy of the list it
 * was opened with; a successful claim replaces the changed task there, redraws the cells and then
 * triggers two events, through which the tower page updates its red dot and its list.
 */
#include "features/challenges/tower/CrawlTowerWeekTaskPage.h"

#include "features/challenges/Events.h"
#include "features/challenges/tower/CrawlTowerWeekTaskState.h"
#include "features/rewards/ShowReceived.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableCrawlTowerBlo.h"

using Task = msg::CrawlTowerTaskItem;

static Class<CrawlTowerWeekTaskItem> crawlTowerWeekTaskItemEntry{"CrawlTowerWeekTaskItem"};
static PageClass<CrawlTowerWeekTaskPage> crawlTowerWeekTaskPageEntry{"CrawlTowerWeekTaskPage", SleepingPopUp};

void CrawlTowerWeekTaskItem::Show(const Task& task, Callback<void(int taskId)> claim) {
  // The row must exist; ShowTasks filters out tasks without one before it calls this.
  const auto* row = TableCrawlTowerBlo::GetTowerWeekTask(task.taskId);
  curTaskId = task.taskId;
  onClaim = std::move(claim);
  taskDescLabel = std::string(row->taskDesc);
  content = CommonMethod::ParseItemBase(row->reward);
  marks = StepRewards(task.state);
}

// From Monday to Sunday, as the server counts the days.
static std::string ThisWeek() {
  constexpr TimeSpan day(TimeSpan::PerDay);
  const Date today = ServerTimerTool::CurrentTime();
  // Weekday counts from Sunday as 0, and the shift makes Monday 0 and Sunday 6. On a Wednesday, (3
  // + 6) % 7 = 2 days are taken off; on a Sunday 6, so it ends the week instead of starting the
  // next.
  const int sinceMonday = (today.Weekday() + 6) % 7;
  const Date monday = today - TimeSpan(sinceMonday * day.Ticks()), sunday = monday + TimeSpan(6 * day.Ticks());
  return fmt::format("{} - {}", monday.Text("MM/dd"), sunday.Text("MM/dd"));
}

void CrawlTowerWeekTaskPage::DoOpen() {
  QXPage::DoOpen();
  if (Params().IsNone()) return Close();
  weekTaskItemList = Param<Parameter>().weekTaskItemList;
  titleTimeLable = ThisWeek();
  ShowTasks();
}

void CrawlTowerWeekTaskPage::ShowTasks() {
  const auto known =
      All(weekTaskItemList, [](const Task& task) { return TableCrawlTowerBlo::GetTowerWeekTask(task.taskId); });
  weekTaskCell.Show(known, [this](CrawlTowerWeekTaskItem& cell, const auto& task) {
    cell.Show(*task, {this, &CrawlTowerWeekTaskPage::Claim});
  });
}

Routine CrawlTowerWeekTaskPage::AskForReward(int taskId) {
  const auto reply = co_await Ask(msg::CSGetCrawlTowerTask{.taskId = taskId});
  if (!reply || !reply->taskItem) co_return;
  const auto& changed = reply->taskItem;
  const auto* row = TableCrawlTowerBlo::GetTowerWeekTask(changed->taskId);
  // The items shown are read from the table, so without a row no reward is shown, yet the list is
  // still updated.
  if (row) ShowReceived(CommonMethod::ParseItemBase(row->reward));
  for (auto& task : weekTaskItemList) {
    if (task->taskId == changed->taskId) task = changed;
  }
  ShowTasks();
  const bool isAnyDone = bool(Find(weekTaskItemList, &Task::state, int{WeekTask_STATE_REWARD}));
  EventManager::TriggerEvent(CommonEvent::ON_CrawlTower_RefreshredDot, isAnyDone);
  // Sent after the change above, so the tower page gets the new states and hands them out on the
  // next opening.
  EventManager::TriggerEvent(CommonEvent::CrawlTower_RefreshWeekTaskList, weekTaskItemList);
}

CrawlTowerWeekTaskPage::Parameter CrawlTowerWeekTaskPage::Sample() {
  return {{Task{.taskId = 1, .progress = 1, .state = WeekTask_STATE_REWARD},
           Task{.taskId = 2, .progress = 2, .state = WeekTask_STATE_BEGIN},
           Task{.taskId = 3, .progress = 3, .state = WeekTask_STATE_DONE}}};
}

template ClassInfo& ClassInfo::Of<CrawlTowerWeekTaskItem>();
