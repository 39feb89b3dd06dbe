#include "features/tasks/TaskAutomationHelper.h"

#include "features/tasks/TaskAutomationManager.h"
#include "features/tasks/TaskData.h"

namespace {
const TaskTargetLocal* FindTargetInProgress(int taskId, int taskTargetId) {
  const TaskTargetLocal* target = TaskData::Instance().GetTaskTarget(taskId, taskTargetId);
  return target && target->IsInProgress() ? target : nullptr;
}

// The rule for that goal, if it is the one that is being done by itself.
const TaskAutoCompletionRule* RuleFor(int taskId, int taskTargetId) {
  const auto& automation = TaskAutomationManager::Instance();
  const bool isIt = automation.AutoCompleteTaskId == taskId && automation.AutoCompleteTargetId == taskTargetId;
  return isIt && automation.AutoCompletionRule ? &*automation.AutoCompletionRule : nullptr;
}
}

bool TaskAutomationHelper::CanAutoSelectDialogOption(int taskId, int taskTargetId) {
  using enum TaskDialogSelectionType;
  const TaskTargetLocal* target = FindTargetInProgress(taskId, taskTargetId);
  if (!target) return false;
  if (target->DialogSelectionType() == AutoSelect) return true;
  const auto* rule = RuleFor(taskId, taskTargetId);
  return rule && (rule->AutoSelectDialogOption || target->DialogSelectionType() == AutoSelectWhenFocused);
}

bool TaskAutomationHelper::CanAutoEnterTaskFight(int taskId, int taskTargetId) {
  const auto* rule = RuleFor(taskId, taskTargetId);
  return rule && rule->AutoEnterTaskFight && FindTargetInProgress(taskId, taskTargetId);
}

bool TaskAutomationHelper::CheckEnableAutoModeInFight() {
  const TaskLocal* task = TaskData::Instance().GetTask(TaskAutomationManager::Instance().AutoCompleteTaskId);
  return task && task->taskState == TaskState::TASK_DOING &&
         (task->taskType == TaskType::LOOPONE || task->taskType == TaskType::TEAMONE);
}
