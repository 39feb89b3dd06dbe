/*
 * Turns the tasks that concern an NPC into answers of a cell: first the tasks to accept or hand
 * over, then the targets to finish with it. Nothing is carried out here, each answer only takes
 * along the action or callback for its choice.
 */
#include "features/tasks/TaskDataHelper.h"
#include "features/tasks/TaskLogic.h"
#include "features/tasks/TaskQueueActions.h"
#include "features/tasks/TaskStrategyManager.h"
#include "story/dialogs/talks/NpcDialog.h"
#include "tables/TableSceneNpc.h"

// Accepting is asked first and wins if both would apply. Null means that the NPC can do neither,
// and the caller leaves the task out.
static std::shared_ptr<IQueueAction> ActionOf(const TaskLocal& task, const TableSceneNpc& npc) {
  constexpr float timeout = TaskLogic::TaskQueueActionTimeout;
  if (TaskLogic::IsAcceptTaskNpc(npc, task)) return std::make_shared<TaskQueueAction_AcceptTask>(task.taskId, timeout);
  if (!TaskLogic::IsHandOverTaskNpc(npc, task)) return nullptr;
  return std::make_shared<TaskQueueAction_HandOverTask>(task.taskId, timeout);
}

void NpcDialog::AddTaskDialogOptionsForNpc(ComplexDialogCellData& cell) const {
  for (const TaskLocal* task : TaskDataHelper::GetTasksByRelatedNpcId(npcRow->id)) {
    auto action = ActionOf(*task, *npcRow);
    if (!action) continue;
    cell.optionDatas.push_back({.objName = fmt::format("Choice[Task]-{}", task->taskId),
                                .text = task->TaskName(),
                                .nextDialogId = 0,
                                .clickAction = std::move(action)});
  }
  for (const TaskTargetLocal* target : TaskDataHelper::GetTaskTargetsByRelatedNpcId(npcRow->id)) {
    if (target->hideDialogChoice || !TaskLogic::IsFinishTaskTargetNpc(*npcRow, *target)) continue;
    const int taskId = target->TaskId(), targetId = target->targetId;
    // A task gives one answer for each fitting target, all with its name as text. Only the object
    // names tell them apart: task 7 with targets 1 and 2 gives "Choice[Task]-7-1" and
    // "Choice[Task]-7-2".
    ComplexDialogCellOptionData option{.objName = fmt::format("Choice[Task]-{}-{}", taskId, targetId),
                                       .text = target->ownerTask->TaskName(),
                                       .nextDialogId = 0};
    if (target->HasCustomDialogAction()) {
      // Captures the two ids and not the target, which need not exist any more when the player
      // chooses.
      option.clickCallback = [=] { TaskStrategyManager::PerformTaskTargetCustomDialogAction(taskId, targetId); };
    } else {
      option.clickAction =
          std::make_shared<TaskQueueAction_FinishTaskTarget>(taskId, targetId, TaskLogic::TaskQueueActionTimeout);
    }
    cell.optionDatas.push_back(std::move(option));
  }
}
