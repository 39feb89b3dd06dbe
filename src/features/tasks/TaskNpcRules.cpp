#include "data/items/BagCell.h"
#include "features/tasks/TaskAutomationHelper.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskLogic.h"
#include "features/tasks/TaskManager.h"
#include "features/tasks/TaskStrategyManager.h"
#include "framework/events/EventManager.h"
#include "queries/TableSceneBlo.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/Npc.h"
#include "startup/Events.h"
#include "startup/loading/CountdownArgs.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

namespace {
// Whether a task is taken from this NPC, or handed in to it.
bool Leads(const std::optional<TaskAcceptHandOverInfo>& way, int npcId, const TableSceneNpc* npc) {
  if (!way) return false;
  if (way->type == TaskAcceptHandOverType::GotoNpcAndTalkToNpc) return way->npcId >= 1 && way->npcId == npcId;
  return way->type == TaskAcceptHandOverType::GotoNpcAndTalkToNpcOfType && npc && npc->type == way->npcType;
}

struct Marks {
  TaskType type;
  TaskMark acceptable, handOverable;
};
constexpr Marks marksOfTypes[] = {
    {TaskType::MAIN_LINE, TaskMark::MainAcceptable, TaskMark::MainHandOverable},
    {TaskType::SIDE_LINE, TaskMark::SideAcceptable, TaskMark::SideHandOverable},
    {TaskType::LOOPONE, TaskMark::DailyAcceptable, TaskMark::DailyHandOverable},
    {TaskType::TEAMONE, TaskMark::DailyAcceptable, TaskMark::DailyHandOverable},
};
}

bool TaskLogic::IsFinishTaskTargetNpc(const TableSceneNpc& npc, const TaskTargetLocal& target) {
  return target.RelatedNpcId() > 0 && target.RelatedNpcId() == npc.id && target.IsInProgress() && target.CanFinish();
}
bool TaskLogic::IsAcceptTaskNpc(const TableSceneNpc& npc, const TaskLocal& task) {
  return Leads(task.taskAcceptInfo, npc.id, &npc) && task.CanAcceptTask();
}
bool TaskLogic::IsHandOverTaskNpc(const TableSceneNpc& npc, const TaskLocal& task) {
  return Leads(task.taskHandOverInfo, npc.id, &npc) && task.CanHandOverTask();
}

bool TaskLogic::IsActiveNpcRelatedTask(const TaskLocal& task, int npcId) {
  const auto* npc = TableSceneBlo::GetTableSceneNpc(npcId);
  switch (task.taskState) {
    case TaskState::TASK_ACCEPTABLE: return Leads(task.taskAcceptInfo, npcId, npc);
    case TaskState::TASK_OK: return Leads(task.taskHandOverInfo, npcId, npc);
    case TaskState::TASK_DOING: {
      const TaskTargetLocal* target = task.GetActiveTaskTarget();
      return target && target->RelatedNpcId() == npcId;
    }
    default: return false;
  }
}

TaskMark TaskLogic::GetTaskMarkByTaskInfo(const TaskLocal& task) {
  const Marks* marks = Find(marksOfTypes, &Marks::type, task.taskType);
  if (marks && task.taskState == TaskState::TASK_ACCEPTABLE) return marks->acceptable;
  return marks && task.taskState == TaskState::TASK_OK ? marks->handOverable : TaskMark::None;
}

TaskMark TaskLogic::CalcTaskMarkForNpc(int npcId) {
  TaskMark highest = TaskMark::None;
  for (const TaskLocal* task : TaskData::Instance().GetAllTasks()) {
    if (IsActiveNpcRelatedTask(*task, npcId)) highest = std::max(highest, GetTaskMarkByTaskInfo(*task));
  }
  return highest;
}

int TaskLogic::GetTaskPriorityByTaskType(int taskType) {
  switch (taskType) {
    case TaskType::MAIN_LINE: return 0;
    case TaskType::SIDE_LINE: return 1;
    case TaskType::LOOPONE:
    case TaskType::TEAMONE: return 2;
    default: return 999;
  }
}

// The main story first, then what the player is after, then raids that begin at an NPC.
bool TaskLogic::TryCompleteAnyNpcTask(int npcId) {
  const auto& tasks = TaskData::Instance();
  const auto completes = [npcId](const TaskLocal& task) { return TryCompleteAnyNpcTask(task, npcId); };
  const auto isInMainLine = [&](const TaskLocal& task) {
    return task.taskType == TaskType::MAIN_LINE && task.taskState == TaskState::TASK_DOING && completes(task);
  };
  const auto isRaid = [&](const TaskTargetLocal& target) {
    return (target.targetType == TargetType::PASS_RAID_FIRST || target.targetType == TargetType::PASS_ANY_RAID_TIMES) &&
           target.IsInProgress() && completes(*target.ownerTask);
  };
  const TaskLocal* focused = tasks.GetTask(FocusingTaskId);
  const bool isDone = tasks.FindTask(isInMainLine) || (focused && completes(*focused)) || tasks.FindTarget(isRaid);
  if (isDone) ClearFocusingTaskId();
  return isDone;
}

// Also one of which the server has been asked already.
bool TaskLogic::TryCompleteAnyNpcTask(const TaskLocal& task, int npcId) {
  const auto* npc = TableSceneBlo::GetTableSceneNpc(npcId);
  if (!npc) return false;
  const TaskTargetLocal* target = task.GetActiveTaskTarget();
  if (target && target->IsAutoFinishableNpcTarget() && IsFinishTaskTargetNpc(*npc, *target)) {
    if (!target->HasCustomDialogAction()) {
      const bool isAsked = target->AwaitsReply() && !target->manualFinish;
      return target->TrustClient() &&
             (isAsked || TaskManager::Instance().FinishTaskTarget(task.taskId, target->targetId));
    }
    const bool mayChoose = TaskAutomationHelper::CanAutoSelectDialogOption(task.taskId, target->targetId);
    if (mayChoose) TaskStrategyManager::PerformTaskTargetCustomDialogAction(task.taskId, target->targetId);
    return mayChoose;
  }
  if (IsAcceptTaskNpc(*npc, task)) return task.AwaitsReply() || TaskManager::Instance().AcceptTask(task.taskId);
  return IsHandOverTaskNpc(*npc, task) && (task.AwaitsReply() || TaskManager::Instance().HandOverTask(task.taskId));
}

void TaskLogic::UseTaskItem(const std::shared_ptr<BagCell>& cell) {
  constexpr int usingMillis = 1500;
  const Vec3 position = GamePlayerManager::Instance().HostPlayerPos();
  const int itemId = cell ? cell->cellInfo->itemId : 0;
  const auto isMeant = [&](const TaskTargetLocal& target) {
    return target.targetType == TargetType::USE_ITEM_SPECIAL && target.itemId == itemId &&
           PointInArea(position, target.sceneAreaId);
  };
  const auto* target = Find(TaskData::Instance().GetTaskTargets(TaskIndex::INDEX_ITEM_TARGET), isMeant);
  if (!target) return Tip(T("text_task_item_invalid"));
  const auto finish = [taskId = target->TaskId(), targetId = target->targetId] {
    TaskManager::Instance().FinishTaskTarget(taskId, targetId);
  };
  EventManager::TriggerEvent(
      CommonEvent::ON_StartCountdown,
      CountdownArgs{.type = CountDownExtraType::UseItem, .timeMillis = usingMillis, .onFinishCallback = finish});
}

bool TaskLogic::PointInArea(const Vec3& position, const TableSceneArea& area) {
  enum { Point, Circle, Rect };
  const double x = std::abs(position.x - area.centerX), z = std::abs(position.z - area.centerZ);
  const size_t sizes = area.paramss.size();
  switch (area.type) {
    case Point: return std::hypot(x, z) < area.seek_radius;
    case Circle: return sizes >= 1 && std::hypot(x, z) < area.paramss[0];
    case Rect: return sizes >= 2 && x <= area.paramss[0] / 2 && z <= area.paramss[1] / 2;
    default: return false;
  }
}

bool TaskLogic::PointInArea(const Vec3& position, int areaId) {
  const auto* area = TableSceneBlo::GetTableSceneAreaById(areaId);
  return area && PointInArea(position, *area);
}
