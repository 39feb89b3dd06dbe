/*
 * Lists the event's tasks with their progress and lets the player claim each reward, and the one
 * for the whole. The server's first answer is kept in a list; a claimed task replaces its old
 * entry there, and the rows are built anew from it. The count on the slider is kept too, because
 * one of the later answers is shown without a new one.
 */
#include "features/auto_chess/pages/entry_event/EnterAutoChessTaskPage.h"

#include "features/passes/Events.h"
#include "features/rewards/ShowReceived.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableEnterAutoChessConfig.h"

static PageClass<EnterAutoChessTaskPage> enterAutoChessTaskPageEntry{"EnterAutoChessTaskPage", PopUp};

void EnterAutoChessTaskPage::DoOpen() {
  QXPage::DoOpen();
  On(&EnterAutoChessTaskPage::Show);
  On(&EnterAutoChessTaskPage::OnTaskClaimed);
  On(&EnterAutoChessTaskPage::OnSliderClaimed);
  On(CommonEvent::COMMON_TASK_GET_REWARD, &EnterAutoChessTaskPage::OnClickTask);
  Ask(msg::CSOpenEnterAutoChess{});
}

void EnterAutoChessTaskPage::Show(const msg::SCOpenEnterAutoChess& told) {
  list = told.tasks;
  ShowTasks();
  ShowSlider(told.sliderState, told.sliderCurrent);
}

void EnterAutoChessTaskPage::ShowTasks() {
  std::vector<CommonTaskItemData> rows;
  for (const auto& task : list) {
    const auto* row = AutoChessBlo::GetTaskTableById(task->taskId);
    // A task without a table row is logged and left out, and the others still show.
    if (!row) {
      Log::Error("tableAutoChessWeeklyTaskDao缺少id{}", task->taskId);
      continue;
    }
    const RewardState state = EnterAutoChessRewards(task->state);
    // Translates the event's own codes into those that the task rows understand; a state neither
    // ready nor taken becomes 0.
    rows.push_back({.taskId = task->taskId,
                    .state = state == RewardState::Ready   ? StepRewards.ready
                             : state == RewardState::Taken ? StepRewards.taken
                                                           : 0,
                    .progress = task->progress,
                    .target = row->taskTarget,
                    .desc = text::Format(row->taskDesc, task->progress, row->taskTarget),
                    .title = std::string(row->taskName),
                    .rewards = AutoChessBlo::GetTaskRewardById(task->taskId)});
  }
  tasks = std::move(rows);
}

void EnterAutoChessTaskPage::ShowSlider(int state, int current) {
  // The id of the config row that holds the maximum, not the maximum itself.
  constexpr int maximum = 1;
  const auto most =
      text::Parse<int>(FieldOr(tableEnterAutoChessConfigDao.GetById(maximum), &TableEnterAutoChessConfig::value, ""));
  // Stored before the return below, so OnSliderClaimed has the latest count even if the maximum
  // can't be read. In that case text, slider and marks stay as they were.
  sliderCurrent = current;
  if (!most) return;
  sliderText = fmt::format("{}/{}", current, *most);
  slider = Ratio(current, *most);
  sliderMarks = EnterAutoChessRewards(state);
}

void EnterAutoChessTaskPage::OnTaskClaimed(const msg::SCGetEnterAutoChessTaskReward& claimed) {
  if (!claimed.task) return;
  for (auto& task : list) {
    // Swaps the whole entry, so state and progress change together; a task that isn't in the list
    // is not added.
    if (task->taskId == claimed.task->taskId) task = claimed.task;
  }
  ShowTasks();
  ShowSlider(claimed.sliderState, claimed.sliderCurrent);
  ShowReceived(AutoChessBlo::GetTaskRewardById(claimed.task->taskId));
}

void EnterAutoChessTaskPage::OnSliderClaimed(const msg::SCGetEnterAutoChessSliderReward& claimed) {
  // Claiming changes the state alone here, so the count last told is shown again.
  ShowSlider(claimed.sliderState, sliderCurrent);
  const ItemList rewards = CommonMethod::ParseItemBase(TableConfig::autoChessFestAllTargetReward);
  if (!rewards.empty()) ShowReceived(rewards);
}
