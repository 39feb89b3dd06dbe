#include "features/tasks/TaskChecksManager.h"

#include "common/Walks.h"
#include "data/Events.h"
#include "data/items/BagData.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskEvent.h"
#include "features/tasks/TaskLogic.h"
#include "features/tasks/TaskManager.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableSceneBlo.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneNames.h"
#include "startup/Events.h"
#include "startup/loading/CountdownArgs.h"

static const LoginDataEntry<TaskChecksManager> taskChecksEntry;

void TaskChecksManager::Listen() {
  On(CommonEvent::BagUpdateContainer,
     [this](const BagData::Cells&) { bagChangeTime = ServerTimerTool::CurrentUTCJavaTime(); });
}

void TaskChecksManager::Reset() {
  inAreaIds.clear();
  sceneAreas.clear();
  savedSceneId = -1;
  active = {};
}

void TaskChecksManager::Update() {
  constexpr int areaFrames = 7, taskFrames = 17;
  if (TaskManager::Instance().Paused()) return;
  if (++framesSinceAreas >= areaFrames) {
    framesSinceAreas = 0;
    ProcessPlayerCheckAreas();
    ProcessRegionTasks();
  }
  if (++framesSinceTasks >= taskFrames) {
    framesSinceTasks = 0;
    ProcessTaskChecks();
  }
}

void TaskChecksManager::ProcessPlayerCheckAreas() {
  const int sceneId = CommonMethod::GetCurrentSceneId();
  const Player* player = GamePlayerManager::Instance().PlayerObj;
  if (sceneId == 0 || !player) return;
  if (std::exchange(savedSceneId, sceneId) != sceneId) {
    for (const int areaId : std::exchange(inAreaIds, {})) OnPlayerLeaveArea(areaId);  // of the last scene
    sceneAreas.clear();
    for (const auto* area : TableSceneBlo::GetTotalTableSceneArea()) {
      if (area->sceneId == sceneId) sceneAreas.push_back(area);
    }
  }
  for (const TableSceneArea* area : sceneAreas) {
    if (TaskLogic::PointInArea(player->Position(), *area)) {
      if (inAreaIds.insert(area->id).second)
        TaskEvent::Send(CommonEvent::ON_TASK_REPORT_PLAYER_ENTERED_SCENEAREA, {area->id});
    } else if (inAreaIds.erase(area->id)) {
      OnPlayerLeaveArea(area->id);
    }
  }
}

void TaskChecksManager::OnPlayerLeaveArea(int areaId) {
  TaskEvent::Send(CommonEvent::ON_TASK_REPORT_PLAYER_LEFT_SCENEAREA, {areaId});
  if (areaId != active.areaId) return;
  EventManager::TriggerEvent(CommonEvent::ON_BreakCountdown, int{CountDownExtraType::Patrol});
  active = {};
}

void TaskChecksManager::ProcessRegionTasks() {
  const auto& tasks = TaskData::Instance();
  if (active.areaId == -1) {
    const auto* here = Find(tasks.GetTaskTargets(TaskIndex::INDEX_AREA_TARGET), [this](const TaskTargetLocal& target) {
      return target.IsInProgress() && inAreaIds.contains(target.RelatedSceneAreaId());
    });
    if (here) active = {here->RelatedSceneAreaId(), here->TaskId(), here->targetId};
  }
  const TaskTargetLocal* target = tasks.GetTaskTarget(active.taskId, active.targetId);
  if (!target || target->targetState != TargetState::TARGET_DOING) {
    active = {};
    return;
  }
  if (std::exchange(active.isFinishing, true)) return;
  if (target->targetType == TargetType::PATROL) return FinishPatrol(*target);
  if (target->targetType != TargetType::GO_TO) return;
  CommonMethod::StopTaskAutomation();
  TaskManager::Instance().FinishTaskTarget(active.taskId, active.targetId);
}

void TaskChecksManager::FinishPatrol(const TaskTargetLocal& target) {
  constexpr int usualMillis = 5000;
  const auto finish = [taskId = target.TaskId(), targetId = target.targetId] {
    CommonMethod::StopTaskAutomation();
    TaskManager::Instance().FinishTaskTarget(taskId, targetId);
  };
  const CountdownArgs countdown{.type = CountDownExtraType::Patrol,
                                .timeMillis = target.timeMillis >= 0 ? target.timeMillis : usualMillis,
                                .onFinishCallback = finish,
                                .onBreakCallback = [this] { active.isFinishing = false; }};
  EventManager::TriggerEvent(CommonEvent::ON_StartCountdown, countdown);
}

void TaskChecksManager::ProcessTaskChecks() const {
  const auto& tasks = TaskData::Instance();
  for (const TaskTargetLocal* target : tasks.GetAllTaskTargets()) ProcessSingleTarget(*target);
  for (const TaskLocal* task : tasks.GetAllTasks()) ProcessSingleTask(*task);
}

void TaskChecksManager::ProcessSingleTarget(const TaskTargetLocal& target) {
  if (target.AwaitsReply() || !TaskLogic::CanPerformTaskOperation(*target.ownerTask)) return;
  if (target.targetState == TargetState::TARGET_DOING && target.IsTimeOut())
    TaskManager::Instance().FailTask(target.TaskId());
}

// What a full bag has refused is handed over once the bag is another.
bool TaskChecksManager::FitsNow(const TaskLocal& task) const {
  const int64_t asked = task.lastCommitOperationTime;
  return task.taskState == TaskState::TASK_OK && bagChangeTime > asked &&
         ServerTimerTool::CurrentUTCJavaTime() - asked >= TaskOperation::patience;
}

void TaskChecksManager::ProcessSingleTask(const TaskLocal& task) const {
  if ((task.isCommittingOperation && !FitsNow(task)) || !TaskLogic::CanPerformTaskOperation(task)) return;
  auto& manager = TaskManager::Instance();
  if (task.IsActive() && task.IsTimeOut()) {
    manager.FailTask(task.taskId);
  } else if (task.taskState == TaskState::TASK_ACCEPTABLE && task.AcceptType() == TaskAcceptHandOverType::Direct) {
    manager.AcceptTask(task.taskId);
  } else if (task.taskState == TaskState::TASK_OK && task.HandOverType() == TaskAcceptHandOverType::Direct) {
    manager.HandOverTask(task.taskId);
  }
}
