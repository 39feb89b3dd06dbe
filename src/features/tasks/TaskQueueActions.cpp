/*
 * Queue actions that ask for one step of a task and hold their queue until the outcome shows in
 * the task data. Start calls the subclass's Request, which checks the current state, notes the
 * plot to wait for and asks the TaskManager. Tick then polls IsDone, the plot and the refusal flag
 * until one of them, or the timeout, settles it. A separate action plays a plot and waits for its
 * end.
 */
#include "features/tasks/TaskQueueActions.h"

#include "base/Clock.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskManager.h"
#include "framework/events/EventManager.h"
#include "story/Events.h"
#include "story/PlotManager.h"

const TaskLocal* TaskQueueActionBase::FindTask() const { return TaskData::Instance().GetTask(taskId); }
const TaskOperation* TaskQueueActionBase::Asked() const { return FindTask(); }

void TaskQueueActionBase::Expect(const std::optional<TaskAcceptHandOverInfo>& way) {
  if (!way) return;
  plotSeqId = way->plotId;
  plotFirst = way->plotFirst;
}

void TaskQueueActionBase::Start() {
  startTime = TheClock().unscaledTime;
  // Listening starts before Request, or a plot that begins during that call would be missed. The
  // sequence is compared when the event arrives, by which time Request may have set plotSeqId.
  On(CommonEvent::ON_PLOT_STEP_BEGIN, [this](int sequence, int step) {
    if (sequence == plotSeqId && step == 1) hasPlotBegun = true;
  });
  On(CommonEvent::ON_PLOT_CANCELLED, [this](int /*sequence*/) { isFinished = true; });
  isFinished = !Request();
}

void TaskQueueActionBase::Tick() {
  const bool isTimeOut = timeout > 0 && TheClock().unscaledTime - startTime > timeout;
  // With plotFirst the server answers only after the plot, so waiting for IsDone here would hold
  // the queue through the whole plot; its first step is enough.
  isSuccess = !isTimeOut && (plotFirst || IsDone()) && (plotSeqId <= 0 || hasPlotBegun);
  const TaskOperation* asked = Asked();
  isFinished |= isTimeOut || isSuccess || (asked && asked->isRefused);
}

bool TaskQueueAction_AcceptTask::Request() {
  const TaskLocal* task = FindTask();
  if (!task || task->taskState != TaskState::TASK_ACCEPTABLE) return false;
  Expect(task->taskAcceptInfo);
  return TaskManager::Instance().AcceptTask(taskId);
}
bool TaskQueueAction_AcceptTask::IsDone() const {
  const TaskLocal* task = FindTask();
  // Relies on the states being numbered in order of progress. A task that is no longer in the data
  // counts as done, so the queue does not wait for it.
  return !task || task->taskState >= TaskState::TASK_DOING;
}

bool TaskQueueAction_HandOverTask::Request() {
  const TaskLocal* task = FindTask();
  if (!task || task->taskState != TaskState::TASK_OK) return false;
  Expect(task->taskHandOverInfo);
  return TaskManager::Instance().HandOverTask(taskId);
}
bool TaskQueueAction_HandOverTask::IsDone() const {
  const TaskLocal* task = FindTask();
  return !task || task->taskState >= TaskState::TASK_FINISHED;
}

bool TaskQueueAction_FinishTaskTarget::Request() {
  const TaskTargetLocal* target = TaskData::Instance().GetTaskTarget(taskId, targetId);
  if (!target || !target->IsInProgress()) return false;
  const TaskLocal& task = *target->ownerTask;
  // A chat waits for its own plot. Otherwise, where the task is handed over directly, the goal
  // waits for the hand-over's plot, and plotFirst is cleared so that Tick still requires the goal
  // to be done.
  if (target->targetType == TargetType::CHAT_WITH_NPC && target->plotSeqId > 0) {
    plotSeqId = target->plotSeqId;
  } else if (task.HandOverType() == TaskAcceptHandOverType::Direct) {
    Expect(task.taskHandOverInfo);
    plotFirst = false;
  }
  return TaskManager::Instance().FinishTaskTarget(taskId, targetId);
}
const TaskOperation* TaskQueueAction_FinishTaskTarget::Asked() const {
  return TaskData::Instance().GetTaskTarget(taskId, targetId);
}
bool TaskQueueAction_FinishTaskTarget::IsDone() const {
  const TaskTargetLocal* target = TaskData::Instance().GetTaskTarget(taskId, targetId);
  return !target || target->targetState == TargetState::TARGET_DONE;
}

void TaskPlotSequenceAction::Start() {
  // Both callbacks share ownership of the flag, so they can still set it after this action is
  // gone.
  const auto end = [ended = hasEnded] { *ended = true; };
  isFinished = !PlotManager::Instance().PlayPlotSequences(
      {.plotSeqId = plotSeqId, .onEndAction = end, .onCancelledAction = end, .autoSkipTimeout = autoSkipTimeout});
}
void TaskPlotSequenceAction::Tick() {
  // The manager has to be idle too: another sequence still playing after this one keeps the queue
  // held.
  isFinished = isFinished || (*hasEnded && !PlotManager::Instance().IsPlayingPlotSequences());
}
