/*
 * Shows one home task with its rewards and the button that fits its state. SetTaskCell fills the
 * cell and keeps the task, which the click handlers then work from. Accepting only sends a
 * request; the buttons change when HOME_LAND_UPDATE_TASK_STATE comes round with the new state.
 */
#include "features/home_land/tasks/HomeLandTaskCell.h"

#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/tasks/ChosenTask.h"
#include "features/tasks/TaskData.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TableHomeLandBlo.h"
#include "scene/LogicBotManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<HomeLandTaskCell> homeLandTaskCellEntry{"HomeLandTaskCell"};

void HomeLandTaskCell::OnEnable() { On(CommonEvent::HOME_LAND_UPDATE_TASK_STATE, &HomeLandTaskCell::RefreshTaskState); }

void HomeLandTaskCell::SetTaskCell(const Task& info, Callback<void(const Task&)> onClickShowDetail) {
  taskInfo = info;
  OnClickShowDetail = std::move(onClickShowDetail);
  taskName = info->taskName;
  itemIcon.Show(info->rewards, [](CommonIcon& icon, const auto& reward) {
    icon.SetData(reward->id, reward->type, reward->num, {.isClickDesc = false});
  });
  const auto* row = TableHomeLandBlo::GetTaskIcon(info->taskId);
  if (row) {
    ShowPicture(*taskIcon, TextureType::TASK, row->IconName);
  }
  // A task without an icon row keeps the picture it had, but its friend sign is switched off.
  friendSign.SetActive(row && row->inFriendHome == 1);
  doubleSign.SetActive(HomeLandData::Instance().IsMonthCardActive());
  ShowState(info->taskState);
}

void HomeLandTaskCell::RefreshTaskState(const Task& info) {
  // The event reaches every enabled cell, so each one picks out its own task by id.
  if (info && taskInfo && info->taskId == taskInfo->taskId) ShowState(info->taskState);
}

// At most one of the three shows. Any other state, such as TASK_OK, shows none.
void HomeLandTaskCell::ShowState(int taskState) {
  getTaskBtn.SetActive(taskState == msg::TaskState::TASK_ACCEPTABLE);
  gotoTaskBtn.SetActive(taskState == msg::TaskState::TASK_DOING);
  finishSign.SetActive(taskState == msg::TaskState::TASK_FINISHED);
}

void HomeLandTaskCell::OnClickTaskCell(bool isOn) {
  // Only switching on matters, since the toggle also reports being switched off.
  if (isOn && taskInfo) OnClickShowDetail(taskInfo);
}

void HomeLandTaskCell::OnClickGetTask() {
  if (taskInfo) Ask(msg::CSAcceptHomeLandTask{.taskId = taskInfo->taskId});
}

void HomeLandTaskCell::OnClickGotoTask() {
  if (!taskInfo || ChosenTask::IsHeldBack()) return;
  // The id is copied first, because the event below closes the task page this cell sits in.
  const int taskId = taskInfo->taskId;
  LogicBotManager::breakDownBotting();
  EventManager::TriggerEvent(CommonEvent::On_TaskPageShouldClose);
  // A task that TaskData doesn't hold goes no further, though the page has been asked to close.
  if (const TaskLocal* task = TaskData::Instance().GetTask(taskId)) ChosenTask::GoOn(*task);
}
