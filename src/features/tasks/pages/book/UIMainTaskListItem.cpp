/*
 * Fills the row of the main story from a task, or with closing texts when the story has no task to
 * show. Either way the chapter's progress is drawn from TaskData. A task that can be accepted but
 * whose time has not come gets one more line of text, and a repeating call keeps that line up to
 * date.
 */
#include "features/tasks/pages/book/UIMainTaskListItem.h"

#include "features/tasks/TableRaidEpisodeBlo.h"
#include "features/tasks/TableRaidMainCopyBlo.h"
#include "features/tasks/TaskData.h"
#include "protocol/task.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

static Class<UIMainTaskListItem> uiMainTaskListItemEntry{"UIMainTaskListItem"};

void UIMainTaskListItem::SetData(const TaskLocal& task) {
  TaskListItemBase::SetData(task);
  ShowChapter();
  ShowDescription();
  if (const auto rewards = RewardsOfRaid(task)) taskReward = *rewards;
  // The repeating call of the last fill ends here, so that filling the row again does not pile up
  // calls.
  CancelCalls();
  const bool waits = task.taskState == TaskState::TASK_ACCEPTABLE && !task.CheckGetTime();
  if (waits) CallEvery(1, 1, {this, &UIMainTaskListItem::ShowDescription});
}

// A raid that is the next thing to do shows what can be found in it.
std::optional<ItemList> UIMainTaskListItem::RewardsOfRaid(const TaskLocal& task) {
  const auto* target = task.GetActiveTaskTarget();
  if (!target || target->targetType != TargetType::PASS_RAID_FIRST) return std::nullopt;
  const auto* episode = TableRaidEpisodeBlo::GetTableMainStoryEpisode(target->raidId);
  const auto* map = episode ? TableRaidMainCopyBlo::GetTableRaidRunMap(episode->runMapId) : nullptr;
  return map ? std::optional(CommonMethod::ParseItemBase(map->dropShowItems)) : std::nullopt;
}

void UIMainTaskListItem::ShowDescription() {
  // Looked up anew by id, because the repeating call runs long after SetData has returned. If the
  // task is gone, the text stays as it is.
  const auto* task = TaskData::Instance().GetTask(TaskId());
  if (!task) return;
  std::string words = task->TaskDesc();
  const bool waits = task->taskState == TaskState::TASK_ACCEPTABLE && !task->CheckGetTime();
  if (waits) words += "\n" + task->GetNotAtCanGetTimeDescription();
  taskDescLabel = words;
}

void UIMainTaskListItem::ShowChapter() {
  const auto& chapter = TaskData::Instance().chapterInfo;
  const int schedule = chapter ? int{chapter->chapterSchedule} : 0;
  const bool hasReward = chapter && chapter->chapterReward;
  chapterDescLabel = chapter ? chapter->chapterDesc : "";
  chapterProgressLabel = fmt::format("{}%", schedule);
  // A schedule of 45 reads "45%" and fills the bar to 0.45. Without a chapter both show zero.
  chapterProgressBar = Clamp01(static_cast<float>(schedule) / 100);
  chapterReward.SetActive(hasReward);
  if (hasReward) chapterReward->Refresh(*chapter->chapterReward, chapter->chapterReward->num, true, false);
}

void UIMainTaskListItem::ShowComingSoon() {
  // A call left running could write a task's description over the closing text.
  CancelCalls();
  Forget();
  ShowChapter();
  taskNameLabel = T(TableConfig::finishTaskName);
  taskDescLabel = T(TableConfig::finishTaskDesc);
}
