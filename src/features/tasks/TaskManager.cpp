#include "features/tasks/TaskManager.h"

#include "features/tasks/Events.h"
#include "features/tasks/records/TaskValueHelper.h"
#include "features/tasks/TaskActionManager.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskEvent.h"
#include "features/tasks/TaskStrategyManager.h"
#include "network/Talk.h"
#include "protocol/system.h"
#include "protocol/task.h"

static const LoginDataEntry<TaskManager> taskManagerEntry;

// One row for each thing that can be asked of a task.
struct TaskManager::Operation {
  std::string_view name;
  bool (TaskLocal::*isAllowed)() const;
  TaskState toState;
  void (*beforehand)(int taskId) = nullptr;
};

namespace {
void Enqueue(Callback<void()> step) { TaskActionManager::Instance().EnqueueTaskAction(std::move(step)); }
}

bool TaskManager::Perform(const Operation& operation, int taskId) {
  TaskLocal* task = TaskData::Instance().GetTask(taskId);
  if (!task || task->AwaitsReply() || !(task->*operation.isAllowed)()) {
    TaskLog::Write("[{}]: task {} does not allow it now", operation.name, taskId);
    return false;
  }
  task->MarkCommitting();
  if (operation.beforehand) operation.beforehand(taskId);
  Enqueue([taskId, state = operation.toState, isLoop = task->IsLoopEntryTask()] {
    if (TaskLocal* asked = TaskData::Instance().GetTask(taskId)) asked->MarkSent();
    Tell(msg::CSTaskInfoUpdate{.taskId = taskId, .toState = state, .isLoop = isLoop});
  });
  return true;
}

bool TaskManager::AcceptTask(int taskId) {
  return Perform({"AcceptTask", &TaskLocal::CanAcceptTask, TaskState::TASK_DOING,
                  &TaskStrategyManager::PerformTaskBeforeAcceptedAction},
                 taskId);
}
bool TaskManager::HandOverTask(int taskId) {
  const TaskLocal* task = TaskData::Instance().GetTask(taskId);
  const bool isHeard = task && task->isCommittingOperation && task->HandOverType() == TaskAcceptHandOverType::Direct;
  return Perform({"HandOverTask", &TaskLocal::CanHandOverTask, TaskState::TASK_FINISHED,
                  isHeard ? nullptr : &TaskStrategyManager::PerformTaskBeforeHandedOverAction},
                 taskId);
}
bool TaskManager::FailTask(int taskId) {
  return Perform({"FailTask", &TaskLocal::CanFailTask, TaskState::TASK_FAIL}, taskId);
}
bool TaskManager::GiveUpTask(int taskId) {
  return Perform({"GiveUpTask", &TaskLocal::CanGiveUpTask, TaskState::TASK_GIVEUP}, taskId);
}

bool TaskManager::FinishTaskTarget(int taskId, int targetId) {
  TaskTargetLocal* target = TaskData::Instance().GetTaskTarget(taskId, targetId);
  const bool isAsked = target && target->AwaitsReply() && !target->manualFinish;
  if (!target || isAsked || !target->CanFinish()) {
    TaskLog::Write("[FinishTaskTarget]: goal {} of task {} cannot be finished now", targetId, taskId);
    return false;
  }
  TaskStrategyManager::PerformTaskTargetBeforeFinishedAction(taskId, targetId);
  target->MarkCommitting();
  if (target->manualFinish) {
    target->MarkSent();
    return true;
  }
  Enqueue([=] {
    if (TaskTargetLocal* asked = TaskData::Instance().GetTaskTarget(taskId, targetId)) asked->MarkSent();
    Tell(msg::CSFinishTaskTarget{taskId, targetId});
  });
  return true;
}

bool TaskManager::SetTaskTargetProgress(int taskId, int targetId, int progress) {
  TaskTargetLocal* target = TaskData::Instance().GetTaskTarget(taskId, targetId);
  return target && target->SetProgress(progress);
}

void TaskManager::RefreshAllTaskData() {
  RefreshTaskList();
  RefreshChapterInfo();
}
void TaskManager::RefreshTaskList() { Tell(msg::CSGetTaskList{}); }
void TaskManager::RefreshChapterInfo() { Tell(msg::CSTaskChapterInfo{}); }

void TaskManager::UpdateTaskInfo(TaskInfos taskInfo, Rewards reward) {
  Enqueue([this, taskInfo, reward] { ProcessTaskListUpdate(taskInfo, reward, false); });
}

void TaskManager::SetPaused(bool paused) { TaskActionManager::Instance().SetEnabled(!paused); }
bool TaskManager::Paused() const { return !TaskActionManager::Instance().Enabled(); }

void TaskManager::Listen() {
  On([this](const msg::SCGetTaskList& told) {
    Enqueue([this, infos = told.taskInfo] { ProcessTaskListUpdate(infos, {}, true); });
  });
  On([this](const msg::SCTaskInfoUpdate& told) { UpdateTaskInfo(told.taskInfo, told.getResources); });
  On([this](const msg::SCFinishTaskTarget& told) { UpdateTaskInfo(told.taskInfo, told.getResources); });
  On([](const msg::ErrorMessage& refusal) {
    const auto& tasks = TaskData::Instance();
    if (refusal.opcode == msg::SCTaskInfoUpdate::Id) {
      for (TaskLocal* task : tasks.GetAllTasks()) task->MarkRefused();
    } else if (refusal.opcode == msg::SCFinishTaskTarget::Id) {
      for (TaskTargetLocal* target : tasks.GetAllTaskTargets()) target->MarkRefused();
    }
  });
  On([](const msg::SCTaskChapterInfo& told) {
    Enqueue([told] {
      TaskData::Instance().UpdateTaskChapterInfo(told);          // tells of it as well:
      TaskEvent::Send(CommonEvent::ON_TASK_CHAPTERINFO_UPDATE);  // who listens counts on two
    });
  });
}

// The next list of the server is the whole one.
void TaskManager::Reset() {
  TaskData::Instance().ForgetTasks();
  TaskActionManager::Instance().DoReset();
}

// Of a task that is told twice the second record is a change of its own.
void TaskManager::ProcessTaskListUpdate(TaskInfos taskList, const Rewards& rewardList, bool forceUpdate) {
  std::erase(taskList, msg::Ref<msg::TaskInfo>());
  std::set<int> seen;
  const auto isNew = [&](const auto& info) { return seen.insert(info->taskId).second; };
  const auto doubled = std::ranges::stable_partition(taskList, isNew);
  const TaskInfos duplicates(doubled.begin(), doubled.end());
  taskList.erase(doubled.begin(), doubled.end());

  TaskData::Instance().UpdateTaskList(taskList);
  TaskEvent::Send(CommonEvent::ON_TASK_TASKLIST_UPDATE);
  TellOfChanges(forceUpdate);
  TaskEvent::Send(CommonEvent::ON_TASK_TASKLIST_UPDATE_DONE);
  if (!rewardList.empty()) TaskEvent::Send(CommonEvent::ON_TASK_REWARD_GET, {rewardList});
  if (!duplicates.empty()) UpdateTaskInfo(duplicates);
}

void TaskManager::TellOfChanges(bool forceUpdate) {
  const auto all = TaskData::Instance().KeepAll();
  for (const auto& task : all) {
    for (const auto& [id, target] : task->taskTargets) {
      if (target->StateChanged() || forceUpdate)
        TaskEvent::Send(CommonEvent::ON_TARGET_STATE_CHANGED, {task->taskId, id, target->targetState});
      if (target->ProgressChanged() || forceUpdate)
        TaskEvent::Send(CommonEvent::ON_TARGET_PROGRESS_CHANGED, {task->taskId, id, target->currentProgress});
    }
  }
  for (const auto& task : all) {
    if (!task->StateChanged() && !forceUpdate) continue;
    if (task->taskState == TaskState::TASK_FINISHED || task->taskState == TaskState::TASK_GIVEUP)
      Enqueue([task] { task->shouldRemove = true; });
    TaskEvent::Send(CommonEvent::ON_TASK_STATE_CHANGED, {task->taskId, task->taskState});
  }
}
