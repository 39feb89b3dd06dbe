#include "features/tasks/TaskAutomationManager.h"

#include "common/Events.h"
#include "common/Walks.h"
#include "data/common/Arguments.h"
#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskLogic.h"
#include "features/tasks/TaskStrategyManager.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/task.h"
#include "scene/Events.h"
#include "scene/NetSceneReference.h"

static const LoginDataEntry<TaskAutomationManager> taskAutomationEntry;

// None where the rule leaves the step to the player, or nothing comes after it.
std::optional<TaskAutomationManager::Step> TaskAutomationManager::NextStep(const TaskLocal& task, int targetId,
                                                                           const Rule& rule) {
  const auto If = [&](bool isAllowed, TaskAutoCompletionState state) {
    return isAllowed ? std::optional(Step{state, targetId}) : std::nullopt;
  };
  switch (task.taskState) {
    case TaskState::TASK_ACCEPTABLE: return If(rule.AutoAcceptTask, AcceptTask);
    case TaskState::TASK_OK: return If(rule.AutoHandOverTask, HandOverTask);
    case TaskState::TASK_DOING: {
      const TaskTargetLocal* target = targetId == -1 ? task.GetActiveTaskTarget() : task.GetTaskTargetById(targetId);
      if (target && target->targetState == TargetState::TARGET_DONE) target = task.GetActiveTaskTarget();
      if (!target || !rule.AutoFinishTaskTarget) return std::nullopt;
      return Step{FinishTaskTarget, target->targetId};
    }
    case TaskState::TASK_FINISHED: {
      if (rule.OnlySelectedTask) return std::nullopt;
      if (task.IsLoopTask() && task.CurrentLoopStep() < task.TotalLoopStep())
        return If(rule.AutoCompleteLoopTasks, WaitForLoopTask);
      const auto& guild = Data<UnionData>();
      return If(task.taskType == TaskType::UNION_TASK && guild.leftTaskHaveDo < guild.leftTaskAll, WaitForUnionTask);
    }
    default: return std::nullopt;
  }
}

bool TaskAutomationManager::AutoCompleteTask(int taskId, int targetId, const Rule& rule) {
  const TaskLocal* task = TaskData::Instance().GetTask(taskId);
  const bool isForPlayer =
      task && task->taskState == TaskState::TASK_OK && task->HandOverType() == TaskAcceptHandOverType::Manual;
  if (isForPlayer) return false;  // it goes on once the player has handed the task in
  const auto step = task ? NextStep(*task, targetId, rule) : std::nullopt;
  if (!step) {
    ClearAutoCompleteTask();
    return false;
  }

  const auto before = std::pair(AutoCompleteTaskId, AutoCompleteTargetId);
  AutoCompletionRule = rule;
  AutoCompleteTaskId = taskId;
  AutoCompleteTargetId = step->targetId;
  AutoCompleteTaskLoopId = task->LoopId();
  if (taskId != before.first) {
    EventManager::TriggerEvent(CommonEvent::ON_TASK_AUTOMATION_TASK_CHANGED, taskId, targetId);
  } else if (targetId != before.second) {
    EventManager::TriggerEvent(CommonEvent::ON_TASK_AUTOMATION_TARGET_CHANGED, taskId, targetId);
  }
  if (AutoCompletionState == Idle) EventManager::TriggerEvent(CommonEvent::ON_TASK_AUTOMATION_START);
  Enter(step->state);
  return true;
}

void TaskAutomationManager::Enter(TaskAutoCompletionState state) {
  AutoCompletionState = state;
  progressAtStart.reset();
}

void TaskAutomationManager::GoOn() {
  const Rule rule = AutoCompletionRule.value_or(Rule::DefaultRule);
  if (!AutoCompleteTask(AutoCompleteTaskId, AutoCompleteTargetId, rule))
    EventManager::TriggerEvent(CommonEvent::ON_TASK_AUTOMATION_END);
}

void TaskAutomationManager::ClearAutoCompleteTask() {
  Log::Warning("[TaskAutomationManager] ClearAutoCompleteTask");
  Instance().Reset();
}

void TaskAutomationManager::Reset() {
  Enter(Idle);
  AutoCompleteTaskId = AutoCompleteTargetId = AutoCompleteTaskLoopId = -1;
  AutoCompletionRule.reset();
}

void TaskAutomationManager::ResumeTaskAutoCompletion() {
  isPaused = false;
  if (AutoCompleteTaskId == -1) return ResumeTeamTask();
  progressAtStart.reset();
}

// One that the player was taken to another scene for.
void TaskAutomationManager::ResumeTeamTask() const {
  auto& preserved = Root().login.taskTeamHintTeleportPreserveData;
  if (!preserved.PreIsChangeSceneResumeTask) return;
  NetSceneReference::SendCSTaskTeamHintTeleport(preserved.PreserveTaskId, preserved.PreserveTargetId);
  preserved.SetPreIsChangeSceneResumeTask(SwitchManager::Instance().GetSwitchStates("DailyTaskSingle"));
}

void TaskAutomationManager::Update() {
  switch (AutoCompletionState) {
    case Idle: return;
    case AcceptTask: return WaitUntilPast(TaskState::TASK_ACCEPTABLE, &TaskStrategyManager::PerformAcceptTaskAction);
    case HandOverTask: return WaitUntilPast(TaskState::TASK_OK, &TaskStrategyManager::PerformHandOverTaskAction);
    case FinishTaskTarget: return WorkOnTarget();
    case WaitForLoopTask: return SeekLoopTask();
    case WaitForUnionTask: return SeekUnionTask();
  }
}

void TaskAutomationManager::WaitUntilPast(TaskState state, void (*setOut)(int taskId)) {
  const TaskLocal* task = TaskData::Instance().GetTask(AutoCompleteTaskId);
  if (!task || task->taskState < state) return;
  if (task->taskState > state) return GoOn();
  if (SetsOut()) setOut(task->taskId);
}

static bool IsReplyAwaited(int taskId, int targetId) {
  const TaskLocal* task = TaskData::Instance().GetTask(taskId);
  const TaskTargetLocal* target = TaskData::Instance().GetTaskTarget(taskId, targetId);
  return (task && task->AwaitsReply()) || (target && target->AwaitsReply() && !target->manualFinish);
}

// The server goes on during a battle, too, but the player looks at its result first. What it has been asked about was
// done: its reply leads on.
bool TaskAutomationManager::SetsOut(int progress) {
  return !isPaused && std::exchange(progressAtStart, progress) != progress &&
         !IsReplyAwaited(AutoCompleteTaskId, AutoCompleteTargetId);
}

void TaskAutomationManager::WorkOnTarget() {
  const TaskTargetLocal* target = TaskData::Instance().GetTaskTarget(AutoCompleteTaskId, AutoCompleteTargetId);
  if (!target || target->ownerTask->taskState < TaskState::TASK_DOING) return;
  if (target->ownerTask->taskState > TaskState::TASK_DOING) return GoOn();
  if (target->targetState == TargetState::TARGET_DONE) {
    if (target->ownerTask->GetActiveTaskTarget()) GoOn();
    return;
  }
  if (!SetsOut(target->currentProgress)) return;
  if (target->CanFinish()) {
    return TaskStrategyManager::PerformFinishTaskTargetAction(AutoCompleteTaskId, AutoCompleteTargetId);
  }
  EventManager::TriggerEvent(CommonEvent::ON_TASK_AUTOMATION_END);
  ClearAutoCompleteTask();
}

// A team's next task is taken up when the server says that the team is there.
void TaskAutomationManager::SeekLoopTask() {
  const TaskLocal* next = TaskData::Instance().FindTask([this](const TaskLocal& task) {
    return task.taskState <= TaskState::TASK_OK && task.LoopId() == AutoCompleteTaskLoopId;
  });
  if (!next) return;
  if (next->taskType != TaskType::TEAMONE) {
    AutoCompleteTask(next->taskId, -1, AutoCompletionRule.value_or(Rule::DefaultRule));
  } else if (const TaskTargetLocal* target = next->GetActiveTaskTarget()) {
    Root().login.taskTeamHintTeleportPreserveData.PreserveTaskData(next->taskId, target->targetId, Rule::TeamTaskRule,
                                                                   true);
    Reset();
  }
}

void TaskAutomationManager::SeekUnionTask() {
  constexpr int unionTaskNpc = 510;
  const TaskLocal* next = TaskData::Instance().FindTask([](const TaskLocal& task) {
    return task.taskType == TaskType::UNION_TASK && task.taskState >= TaskState::TASK_ACCEPTABLE &&
           task.taskState <= TaskState::TASK_OK;
  });
  if (next) {
    AutoCompleteTask(next->taskId, -1, AutoCompletionRule.value_or(Rule::DefaultRule));
  } else if (SetsOut()) {
    TaskLogic::Instance().SetFocusingTaskItemType(TownLeftBarTaskListItemType::UnionTaskLeftHint);
    CommonMethod::AutoGoToNpc(unionTaskNpc, AutoPathRule::UnionDefaultRule,
                              [] { EventManager::TriggerEvent(CommonEvent::ON_SE_ClickTaskNpc, SceneEventArgs()); });
  }
}
