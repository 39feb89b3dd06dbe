/*
 * Turns the server's list of weekly tasks into the form that the inherited ladder page can show.
 * AsTask carries over id, progress and state but not the task type, so the page remembers the ids
 * of month card tasks in a set of its own. Each item then looks upwards for its page to learn
 * whether it is locked. Claiming goes by message as well, and its reply is passed to OnReceived.
 */
#include "features/auto_chess/pages/tasks/ChessWeeklyTaskPage.h"

#include "protocol/auto_chess.h"
#include "protocol/integral_arena.h"
#include "queries/AutoChessBlo.h"

static Class<ChessWeeklyTaskItem> chessWeeklyTaskItemEntry{"ChessWeeklyTaskItem"};
static PageClass<ChessWeeklyTaskPage> chessWeeklyTaskPageEntry{"ChessWeeklyTaskPage", PopUp};

// One task.

void ChessWeeklyTaskItem::UpdateTaskDesc(int task) {
  // A task without a table row shows an empty name and description.
  const auto* row = AutoChessBlo::GetTaskTableById(task);
  taskName = std::string(FieldOr(row, &TableAutoChessWeeklyTask::taskName, ""));
  taskDescription = std::string(FieldOr(row, &TableAutoChessWeeklyTask::taskDesc, ""));
}

void ChessWeeklyTaskItem::UpdateTaskReward(int task) {
  const ItemList rewards = AutoChessBlo::GetTaskRewardById(task);
  rewardIcon.SetActive(!rewards.empty());
  // Only the first reward is pictured. The check also guards front(), which must not be called on
  // an empty list.
  if (!rewards.empty()) rewardIcon = *rewards.front();
  textureKit = FieldOr(AutoChessBlo::GetTaskTableById(task), &TableAutoChessWeeklyTask::taskIcon, "");
}

void ChessWeeklyTaskItem::UpdateUITaskProgress(int task, int64_t progress) {
  const int64_t target = FieldOr(AutoChessBlo::GetTaskTableById(task), &TableAutoChessWeeklyTask::taskTarget, 0);
  // Progress is capped at the target, so 7 out of 5 reads as （5/5）.
  taskProgress = fmt::format("（{}/{}）", std::min(progress, target), target);
}

bool ChessWeeklyTaskItem::IsLocked() const {
  const auto* page = node.GetAbove<ChessWeeklyTaskPage>();
  // An item that stands under no such page counts as unlocked.
  return page && page->IsLocked(TaskId());
}

void ChessWeeklyTaskItem::UpdateUIBtnState() {
  LadderDailyTaskItem::UpdateUIBtnState();
  activeMonthCardBtn.SetActive(IsDone() && IsLocked());
}

void ChessWeeklyTaskItem::OnClickReceiveBtn() { Ask(msg::CSGetAutoChessTaskReward{.taskId = TaskId()}); }

// All of them.

static msg::IntegralTask AsTask(const msg::AutoChessTask& task) {
  return {.taskId = task.taskId, .progress = task.progress, .state = task.state};
}

void ChessWeeklyTaskPage::Register() {
  On([this](const msg::SCGetAutoChessWeeklyTaskList& told) {
    HasChessMonthCard = told.hasMonthCard;
    // The flag and the set must be up to date before InitContent, because items ask the page
    // whether they are locked. Clearing first drops the ids of the previous list.
    monthCardTasks.clear();
    Tasks tasks;
    for (const auto& task : told.infos) {
      if (task->taskType == msg::AutoChessTaskType::MONTH_CARD_TASK) monthCardTasks.insert(task->taskId);
      tasks.push_back(AsTask(*task));
    }
    InitContent(tasks);
  });
  On([this](const msg::SCGetAutoChessTaskReward& claimed) {
    // A reply without task info is passed on as a default task, together with its rewards.
    OnReceived(claimed.info ? AsTask(*claimed.info) : msg::IntegralTask{}, claimed.rewards);
  });
}

void ChessWeeklyTaskPage::RequrestTaskInfo() { Ask(msg::CSGetAutoChessWeeklyTaskList{}); }

// The card may have been bought there.
void ChessWeeklyTaskPage::NotifyCoverPageRemove() {
  LadderDailyTaskPage::NotifyCoverPageRemove();
  RequrestTaskInfo();
}

int ChessWeeklyTaskPage::RedPointType() const { return msg::RedPointType::CHESS_DAILY_TASK_REWARD; }
