/*
 * Shows a task and carries out what its buttons ask. SetData keeps only the id, and going on or
 * giving up looks the task up again, so a task that has gone in the meantime is left alone. Forget
 * returns the entry to the state without a task.
 */
#include "features/tasks/pages/book/TaskListItemBase.h"

#include "common/Walks.h"
#include "features/home_land/Events.h"
#include "features/tasks/ChosenTask.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskDataHelper.h"
#include "features/tasks/TaskLogic.h"
#include "features/tasks/TaskManager.h"
#include "framework/events/EventManager.h"
#include "scene/LogicBotManager.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/MessageBoxManager.h"

using enum msg::TaskState;

void TaskListItemBase::SetData(const TaskLocal& task) {
  taskId = task.taskId;
  taskNameLabel = task.TaskName();
  taskDescLabel = task.TaskDesc();
  taskReward = task.Rewards();
  ShowTargets(task);
  SetupTaskButtons(task);
}

void TaskListItemBase::ShowTargets(const TaskLocal& task) {
  if (!taskTargetList) return;
  std::vector<std::string> lines;
  for (const auto& [id, target] : task.taskTargets) {
    // Only goals in progress get a line. If none is left, or the task has failed, the whole list
    // is hidden.
    if (target->targetState != TargetState::TARGET_DOING) continue;
    lines.push_back(TaskDataHelper::GetTaskTargetDesc(*target, "#f7eed3", "#f7eed3"));
  }
  taskTargetList->SetText(text::Join(lines, "\n"));
  taskTargetList.SetActive(!lines.empty() && task.taskState != TASK_FAIL);
}

void TaskListItemBase::Forget() {
  // With -1 the entry no longer answers to a task. Name and description keep their old words.
  taskId = -1;
  taskReward = ItemList();
  taskTargetList.SetActive(false);
  for (auto* button : {&gotoButton, &handOverButton, &giveUpButton}) button->SetActive(false);
}

void TaskListItemBase::SetupTaskButtons(const TaskLocal& task) {
  // A finished KRA_TASK shows the button to hand it over here; a finished task of another type
  // shows the one to go there instead. The two are never shown together unless such a KRA_TASK
  // also counts as active.
  const bool isDone = task.taskState == TASK_OK, isHandedOverHere = isDone && task.taskType == TaskType::KRA_TASK;
  handOverButton.SetActive(isHandedOverHere);
  gotoButton.SetActive((isDone && !isHandedOverHere) || task.IsActive());
  giveUpButton.SetActive(task.CanGiveUpTask());
}

void TaskListItemBase::OnGotoButtonClick() {
  if (ChosenTask::IsHeldBack()) return;
  LogicBotManager::breakDownBotting();
  // A SideTaskPage only begins to slide out on this event and closes later.
  EventManager::TriggerEvent(CommonEvent::On_TaskPageShouldClose);
  if (const auto* task = TaskData::Instance().GetTask(taskId)) ChosenTask::GoOn(*task);
}

void TaskListItemBase::OnHandOverButtonClick() {
  if (taskId >= 0) TaskManager::Instance().HandOverTask(taskId);
}

void TaskListItemBase::OnGiveUpButtonClick() {
  const auto* task = TaskData::Instance().GetTask(taskId);
  if (!task) return;
  const bool isDaily = task->taskType == TaskType::LOOPONE;
  auto* box = MessageBoxManager::CreateMessageBox(
      {.title = T("task_fail_promt_title"),
       .content = T(isDaily ? "text_task_daily_fail_prompt" : "task_fail_promt_desc"),
       .callback = IfConfirmed([id = taskId] { GiveUp(id); }),
       .destorySame = true,
       .boxType = BoxType::TwoButtom});
  // The daily kind has its own words on the buttons as well; without a box there is nothing to
  // label.
  if (!box || !isDaily) return;
  box->SetConfirmButtonText(T("text_task_daily_fail_confirm"));
  box->SetCancelButtonText(T("text_task_daily_fail_cancel"));
}

void TaskListItemBase::GiveUp(int taskId) {
  TaskManager::Instance().GiveUpTask(taskId);
  // Automation stops only if it is the focused task that was given up; for another one it goes on.
  if (TaskLogic::Instance().FocusingTaskId == taskId) CommonMethod::StopTaskAutomation();
}
