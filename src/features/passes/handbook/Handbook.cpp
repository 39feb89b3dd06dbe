/*
 * Holds the stages and daily tasks that the server sent and works out from them which stage to
 * show, which rewards can be claimed and how the task lists look. Enter replaces the whole book.
 * The Note methods then mark single claims in the same records, so that later answers take them in
 * without another request.
 */
#include "features/passes/handbook/Handbook.h"

#include "base/Find.h"
#include "queries/HandbookBlo.h"
#include "tables/TableTextBlo.h"

static bool IsAnyReady(const Handbook::Tasks& tasks) {
  // A task's state is 0 while it is unfinished, 1 when its reward can be claimed and 2 once that
  // was taken.
  return Find(tasks, &msg::NauticalManualTask::state, 1) != nullptr;
}

void Handbook::Enter(const msg::SCEnterNauticalManual& reply) {
  curStage = reply.curStage;
  stages = reply.stages;
  dailyTasks = reply.dailyTask;
  // StageOf finds a stage by its position, so they must stand in order and be numbered from 1
  // without gaps: stage 3 is read at index 2.
  std::ranges::stable_sort(stages, {}, [](const auto& stage) { return int{stage->stage}; });
}

// Gives null for 0 and for numbers past the end. Don't keep the pointer across Enter, which
// replaces the stages.
const msg::NauticalManualStage* Handbook::StageOf(int number) const {
  return number >= 1 && number <= StageCount() ? &*stages[static_cast<size_t>(number - 1)] : nullptr;
}

// A finished task whose reward still waits counts as left to do: if stages 1 and 2 have only tasks
// in state 2 and stage 3 has one in state 1, the answer is 3. When everything is taken it stays at
// the last stage.
int Handbook::LastStageInView() const {
  const auto isOver = [](const auto& task) { return task->state == 2; };
  for (int number = 1; number <= StageCount(); ++number) {
    if (!std::ranges::all_of(StageOf(number)->tasks, isOver)) return number;
  }
  return StageCount();
}

RewardState Handbook::StageReward(int number) const {
  const auto* stage = StageOf(number);
  if (!stage) return RewardState::Locked;
  if (stage->rewardState == 1) return RewardState::Taken;
  // The tasks must be finished, but their own rewards need not have been taken.
  const bool isDone = number <= curStage && !Find(stage->tasks, &msg::NauticalManualTask::state, 0);
  return isDone ? RewardState::Ready : RewardState::Locked;
}

bool Handbook::IsAnythingReady() const {
  for (int number = 1; number <= StageCount(); ++number) {
    if (StageReward(number) == RewardState::Ready || IsAnyReady(StageOf(number)->tasks)) return true;
  }
  return IsAnyReady(dailyTasks);
}

static CommonTaskItemData HandbookTask(const msg::NauticalManualTask& task, const TableNauticalManualTask& row) {
  // A task that isn't counted shows 0/1 or 1/1 by its state; a counted one shows its numbers, such
  // as 120/500.
  const bool isCounted = row.progessShow != 1;
  return {.taskId = task.taskId,
          .state = task.state,
          .progress = isCounted ? int{task.curProgress} : task.state != 0,
          .target = isCounted ? row.taskTarget1 : 1,
          .desc = std::string(row.taskDesc),
          .title = std::string(row.taskTitle),
          .rewards = CommonMethod::ParseItemBase(row.taskReward),
          .jumpId = row.jumpto};
}

// Experience is told beside the title, and not among the things.
static void SetExperienceApart(CommonTaskItemData& task) {
  const auto exp =
      std::ranges::find_if(task.rewards, [](const auto& item) { return item->type == msg::ItemBaseType::EXP; });
  if (exp == task.rewards.end()) return;
  // Both values are read before the erase, which makes the iterator invalid.
  task.extraValue = (*exp)->num;
  task.points = T("newNauticalManual", task.extraValue);
  task.rewards.erase(exp);
}

static std::vector<CommonTaskItemData> HandbookTasks(const Handbook::Tasks& tasks) {
  std::vector<CommonTaskItemData> all;
  for (const auto& task : tasks) {
    // Tasks without a row in the table are left out.
    if (const auto* row = HandbookBlo::GetTaskConf(task->taskId)) all.push_back(HandbookTask(*task, *row));
  }
  // Stable, so that tasks of equal rank keep the server's order.
  std::ranges::stable_sort(all, {}, [](const auto& task) { return ReadyFirst(task.state); });
  return all;
}

std::vector<CommonTaskItemData> Handbook::StageTasks(int number) const {
  const auto* stage = StageOf(number);
  return stage ? HandbookTasks(stage->tasks) : std::vector<CommonTaskItemData>();
}

std::vector<CommonTaskItemData> Handbook::DailyTasks() const {
  auto tasks = HandbookTasks(dailyTasks);
  std::ranges::for_each(tasks, &SetExperienceApart);
  return tasks;
}

void Handbook::NoteStageRewardTaken(int number) {
  if (number >= 1 && number <= StageCount()) stages[static_cast<size_t>(number - 1)]->rewardState = 1;
}

void Handbook::NoteTaskTaken(int taskId) {
  // The list is const, but its entries refer to shared records, and those are changed.
  const auto note = [&](const Tasks& tasks) {
    if (const auto task = Find(tasks, &msg::NauticalManualTask::taskId, taskId)) task->state = 2;
  };
  // The id is looked for in every stage and among the daily tasks, so the caller need not say
  // where it belongs.
  for (const auto& stage : stages) note(stage->tasks);
  note(dailyTasks);
}
