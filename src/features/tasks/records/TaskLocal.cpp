/*
 * Keeps the client's view of one task and refreshes it from the server's messages. SetData stores
 * the message, converts its numbers and texts into typed fields and then merges the goals into the
 * targets that exist already. The questions about accepting, giving up and time limits are
 * answered from these fields and the server's clock. PrepareForDataUpdate records the state for a
 * later comparison, and GetIndexes lists the keys under which the task can be found.
 */
#include "features/tasks/records/TaskLocal.h"

#include "data/common/Times.h"
#include "features/tasks/records/TaskTargetKind.h"
#include "features/tasks/records/TaskValueHelper.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/task.h"
#include "tables/TableTextBlo.h"

using enum TaskState;

// These getters read the stored message directly, so SetData must have run before them.
const std::string& TaskLocal::TaskName() const { return taskInfo->taskName; }
const std::string& TaskLocal::TaskDesc() const { return taskInfo->taskDesc; }
const std::vector<msg::Ref<msg::ItemBase>>& TaskLocal::Rewards() const { return taskInfo->rewards; }
int TaskLocal::LoopId() const { return taskInfo->loopId; }
bool TaskLocal::IsLoopEntryTask() const { return taskInfo->isLoop == 1; }
int TaskLocal::CurrentLoopStep() const { return taskInfo->currentStep; }
int TaskLocal::TotalLoopStep() const { return taskInfo->allStep; }

// Invalid stands for a missing or unreadable text, so callers need no separate check for absence.
TaskAcceptHandOverType TaskLocal::AcceptType() const {
  return FieldOr(taskAcceptInfo, &TaskAcceptHandOverInfo::type, TaskAcceptHandOverType::Invalid);
}
TaskAcceptHandOverType TaskLocal::HandOverType() const {
  return FieldOr(taskHandOverInfo, &TaskAcceptHandOverInfo::type, TaskAcceptHandOverType::Invalid);
}

// The flag is tested as well, because a fail time of 0 means no limit and would otherwise lie in
// the past.
bool TaskLocal::IsTimeOut() const { return isTimeLimitedTask && taskFailTime < ServerTimerTool::CurrentUTCJavaTime(); }

// The pointer belongs to taskTargets; SetTargets may remove the target later, so it shouldn't be
// kept across updates.
TaskTargetLocal* TaskLocal::GetTaskTargetById(int targetId) const {
  const auto* target = taskTargets.Find(targetId);
  return target ? target->get() : nullptr;
}

TaskTargetLocal* TaskLocal::GetActiveTaskTarget() const {
  // If several goals are active, the first in the order of the map wins.
  for (const auto& [id, target] : taskTargets) {
    if (target->IsActive()) return target.get();
  }
  return nullptr;
}

bool TaskLocal::CanAcceptTask() const { return taskState == TASK_ACCEPTABLE && CheckGetCondition() && CheckGetTime(); }

bool TaskLocal::CanGiveUpTask() const {
  // A failed task can be given up whatever its give-up type says.
  if (taskState == TASK_FAIL) return true;
  if (taskGiveUpType != TaskGiveUpType::ManualGiveUp) return false;
  const bool isOwnBook = taskType == TaskType::KRA_TASK || taskType == TaskType::HOME_TASK;
  // With manual giving up, a task in progress qualifies whatever its type. A LOOPONE task also
  // qualifies while acceptable, and KRA_TASK and HOME_TASK both while acceptable and when TASK_OK.
  return taskState == TASK_DOING || (taskState == TASK_ACCEPTABLE && (isOwnBook || taskType == TaskType::LOOPONE)) ||
         (taskState == TASK_OK && isOwnBook);
}

// The first condition decides, and GetCantAcceptDescription reads the same one, so the words match
// the refusal.
bool TaskLocal::CheckGetCondition() const { return taskGetInfos.empty() || taskGetInfos[0].Holds(); }
bool TaskLocal::CheckGetTime() const { return ServerTimerTool::CurrentUTCJavaTime() >= taskCanGetTime; }
std::string TaskLocal::GetCantAcceptDescription() const {
  return taskGetInfos.empty() ? "" : taskGetInfos[0].GetCantAcceptDescription();
}

std::string TaskLocal::GetNotAtCanGetTimeDescription() const {
  // Stops at 0, so that a time already reached isn't shown as a negative span.
  const int64_t left = std::max<int64_t>(0, taskCanGetTime - ServerTimerTool::CurrentUTCJavaTime());
  const int control = taskInfo->timeControlType;
  // The number becomes part of the text key, as in "text_task_not_at_can_get_time_2", so one that
  // the enum doesn't name is turned away before the lookup.
  if (text::NameOf(msg::TaskTimeControlTypeEnum(control)).empty()) return "";
  return CommonMethod::JavaTimeSpanToString(left, false, T(fmt::format("text_task_not_at_can_get_time_{}", control)));
}

void TaskLocal::SetData(msg::Ref<msg::TaskInfo> told) {
  taskInfo = std::move(told);
  const msg::TaskInfo& info = *taskInfo;
  // A new message ends a pending operation and cancels a planned removal.
  isCommittingOperation = shouldRemove = false;
  taskId = info.taskId;
  TaskValueHelper::TryConvertEnum(info.type, "type", taskType);
  // Has to come before the conversion below, which overwrites the state.
  prevState = taskState;
  TaskValueHelper::TryConvertEnum(info.state, "state", taskState);
  taskAcceptInfo = TaskAcceptHandOverInfo::TryParse(info.getType);
  taskGetInfos = TaskGetConditionInfo::TryParseArray(info.getCondition);

  // Unlike IsLoopEntryTask, which asks for exactly 1, this takes whatever isn't 0. Such a task
  // gets no hand-over info, and its give-up type stays Invalid.
  const bool beginsLoop = info.isLoop != 0;
  taskHandOverInfo = beginsLoop ? std::nullopt : TaskAcceptHandOverInfo::TryParse(info.handOverType);
  taskGiveUpType = TaskGiveUpType::Invalid;
  if (!beginsLoop) TaskValueHelper::TryConvertEnum(info.giveUpType, "giveUpType", taskGiveUpType);

  taskAcceptTime = info.acceptTime;
  TaskValueHelper::TryParse(info.failTrigger, "failTrigger", taskFailTime);
  taskCanGetTime = info.canGetTime;
  isTimeLimitedTask = taskFailTime > 0;
  // Comes last because SetTargets reads the new task state, and new targets are given this task.
  SetTargets(info.goals);
}

// A goal that is told no more shows as done until the next time.
void TaskLocal::SetTargets(const std::vector<msg::Ref<msg::TaskTarget>>& goals) {
  // Drops what the previous update left marked. It runs backwards, so that a removal doesn't shift
  // the entries still to be visited.
  for (size_t i = taskTargets.Size(); i-- > 0;) {
    if (taskTargets.At(i).second->shouldRemove) taskTargets.RemoveAt(i);
  }
  // The marks are set on all targets and taken off those told again. If goals 1 and 2 are followed
  // by 2 alone, 1 stays marked through this update and is removed at the start of the next.
  for (const auto& [id, target] : taskTargets) target->shouldRemove = true;

  hasTimeLimitedTaskTarget = false;
  for (const auto& goal : goals) {
    if (!goal) continue;
    // A goal of an unknown type is skipped with a warning, and the remaining goals are still read.
    const TaskTargetKind* kind = TaskTargetKind::Of(goal->targetType);
    if (!kind) {
      Log::Warning("task {} has a goal of the unknown type {}", taskId, goal->targetType);
      continue;
    }
    // The lookup adds an empty entry for a new id, which the next line fills. A known target is
    // kept and updated, so pointers to it stay valid.
    auto& target = taskTargets[goal->targetId];
    if (!target) target = std::make_shared<TaskTargetLocal>(*this);
    target->SetData(goal, *kind);
    target->shouldRemove = false;
    hasTimeLimitedTaskTarget |= target->IsTimeLimited();
  }

  // Before acceptance or after failure a missing goal doesn't mean success, so it isn't marked as
  // finished.
  const bool wasAccepted = taskState == TASK_DOING || taskState == TASK_OK || taskState == TASK_FINISHED;
  for (const auto& [id, target] : taskTargets) {
    if (target->shouldRemove && wasAccepted) target->MarkFinished();
  }
}

void TaskLocal::PrepareForDataUpdate() {
  // Must run before SetData, while the old state is still there to be compared with.
  stateOnLastUpdate = taskState;
  for (const auto& [id, target] : taskTargets) target->PrepareForDataUpdate();
}

// The list reflects the task as it is now, so it is out of date once SetData changes the type, the
// state or an NPC.
TaskIndexes TaskLocal::GetIndexes() const {
  using namespace TaskIndex;
  TaskIndexes pairs{{INDEX_TASK, INDEX_NONE},
                    {INDEX_TASK_TYPE, taskType},
                    {INDEX_TASK_STATE, taskState},
                    {INDEX_TASK_GIVEUPYPE, std::to_underlying(taskGiveUpType)}};
  if (isTimeLimitedTask) pairs.insert(pairs.end(), {{INDEX_TIMELIMIT, INDEX_NONE}, {INDEX_TIMELIMIT_TASK, INDEX_NONE}});
  for (const auto& [info, key] :
       {std::pair(&taskAcceptInfo, INDEX_NPC_TASK_ACCEPT), std::pair(&taskHandOverInfo, INDEX_NPC_TASK_HANDOVER)}) {
    // Just this type puts a particular NPC under the index; the kind that accepts any NPC of a
    // type has no npcId to list.
    if (!*info || (*info)->type != TaskAcceptHandOverType::GotoNpcAndTalkToNpc) continue;
    const int npcId = (*info)->npcId;
    // If accepting and handing over both lead to an NPC, the general NPC pairs are added twice,
    // since nothing here removes duplicates.
    pairs.insert(pairs.end(), {{INDEX_NPC, INDEX_NONE},
                               {INDEX_NPC_TASK, INDEX_NONE},
                               {key, INDEX_NONE},
                               {INDEX_NPC_NPCID, npcId},
                               {INDEX_NPC_TASK_NPCID, npcId}});
  }
  return pairs;
}
