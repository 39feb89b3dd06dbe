/*
 * Turns moments in the life of a task or goal into turns in the TaskActionManager's queue. For a
 * task, the queued step reads how it is taken or handed in and sends an event to walk to an NPC or
 * to play a plot. For a goal, the TaskTargetStrategy of its type supplies the function to run. The
 * public calls differ only in which record and which moment they pass to ForTask or ForTarget.
 */
#include "features/tasks/TaskStrategyManager.h"

#include "common/Walks.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskActionManager.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskEvent.h"
#include "features/tasks/TaskTargetStrategy.h"
#include "tables/TableSceneNpc.h"

using Way = std::optional<TaskAcceptHandOverInfo>;  // how a task is taken, or handed in

namespace {
// The records stay until their turn has come, even if the server's next list drops them.
template <class Deed>
void ForTask(int taskId, Deed deed) {
  // The captured handle is what keeps the record alive in the queue. An unknown task takes no
  // turn, and the deed reads the task's fields when its turn comes, not now.
  const auto task = TaskData::Instance().Keep(taskId);
  if (task) TaskActionManager::Instance().EnqueueTaskAction([task, deed] { deed(*task); });
}

// The last parameter is a pointer to a member and names the moment, such as
// &TaskTargetStrategy::finish. The function is looked up now, so a type without one for that
// moment takes no turn at all. Only the call waits, with the goal's handle captured beside the
// task's.
void ForTarget(int taskId, int targetId, TaskTargetStrategy::Operation TaskTargetStrategy::* operation) {
  const TaskLocal* task = TaskData::Instance().GetTask(taskId);
  const auto target = task ? task->taskTargets.GetOr(targetId, nullptr) : nullptr;
  const auto* strategy = target ? TaskTargetStrategy::Of(target->targetType) : nullptr;
  const auto act = strategy ? strategy->*operation : nullptr;
  if (act) ForTask(taskId, [target, act](const TaskLocal&) { act(*target); });
}

void GoTo(int taskId, const Way& way) {
  using enum TaskAcceptHandOverType;
  constexpr int noTarget = -1;
  if (!way) return;
  // Only NPCs of the current scene are considered; if none has the type, nothing is sent and the
  // player stays where they are.
  if (way->type == GotoNpcAndTalkToNpcOfType) {
    const auto* npc = CommonMethod::GetTableNearestNpcByType(way->npcType, {.onlyCurrentScene = true});
    if (npc) TaskEvent::Send(CommonEvent::ON_TASK_ACTION_GOTO_NPC, {taskId, noTarget, npc->id});
  } else if (way->npcId > 0 && way->type == TalkToNpc) {
    // The two branches for a fixed NPC differ only in the event. An npcId of 0 or less, or a type
    // not named here such as Direct, sends nothing.
    TaskEvent::Send(CommonEvent::ON_TASK_ACTION_TALKTO_NPC, {taskId, noTarget, way->npcId});
  } else if (way->npcId > 0 && way->type == GotoNpcAndTalkToNpc) {
    TaskEvent::Send(CommonEvent::ON_TASK_ACTION_GOTO_NPC, {taskId, noTarget, way->npcId});
  }
}

// Once: before the server is asked, or after it has agreed.
void PlayPlot(int taskId, const Way& way, bool isBefore) {
  // The calls before and after a step pass true and false, so exactly one of them matches. With
  // plotFirst true, PerformTaskBeforeAcceptedAction sends the plot and PerformTaskAcceptedAction
  // sends nothing.
  if (way && way->plotFirst == isBefore)
    TaskEvent::Send(CommonEvent::ON_TASK_ACTION_PLAY_PLOT_SEQUENCE, {taskId, -1, way->plotId});
}
}

void TaskStrategyManager::PerformAcceptTaskAction(int taskId) {
  ForTask(taskId, [](const TaskLocal& task) { GoTo(task.taskId, task.taskAcceptInfo); });
}
void TaskStrategyManager::PerformTaskBeforeAcceptedAction(int taskId) {
  ForTask(taskId, [](const TaskLocal& task) { PlayPlot(task.taskId, task.taskAcceptInfo, true); });
}
void TaskStrategyManager::PerformTaskAcceptedAction(int taskId) {
  ForTask(taskId, [](const TaskLocal& task) { PlayPlot(task.taskId, task.taskAcceptInfo, false); });
}
void TaskStrategyManager::PerformHandOverTaskAction(int taskId) {
  ForTask(taskId, [](const TaskLocal& task) { GoTo(task.taskId, task.taskHandOverInfo); });
}
// Handing over has its own record, so its plot may come first even where the plot for accepting
// comes after.
void TaskStrategyManager::PerformTaskBeforeHandedOverAction(int taskId) {
  ForTask(taskId, [](const TaskLocal& task) { PlayPlot(task.taskId, task.taskHandOverInfo, true); });
}
void TaskStrategyManager::PerformTaskHandedOverAction(int taskId) {
  ForTask(taskId, [](const TaskLocal& task) { PlayPlot(task.taskId, task.taskHandOverInfo, false); });
}

// This and the three calls below pass the slot of the strategy to run; whether anything happens
// depends on the goal type's row having that slot filled.
void TaskStrategyManager::PerformFinishTaskTargetAction(int taskId, int targetId) {
  ForTarget(taskId, targetId, &TaskTargetStrategy::finish);
}
void TaskStrategyManager::PerformTaskTargetBeforeFinishedAction(int taskId, int targetId) {
  ForTarget(taskId, targetId, &TaskTargetStrategy::beforeFinished);
}
void TaskStrategyManager::PerformTaskTargetFinishedAction(int taskId, int targetId) {
  ForTarget(taskId, targetId, &TaskTargetStrategy::finished);
}
void TaskStrategyManager::PerformTaskTargetCustomDialogAction(int taskId, int targetId) {
  ForTarget(taskId, targetId, &TaskTargetStrategy::customDialog);
}
