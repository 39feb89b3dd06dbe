/*
 * Keeps the list of home tasks and the detail of one of them in step with the server. Opening or
 * returning asks for the list, and its answer rebuilds the cells and picks the task to show. An
 * accepted task is passed on as an event for its cell, while finishing all of them asks for the
 * whole list again.
 */
#include "features/home_land/tasks/HomeLandTaskPage.h"

#include "data/player/PlayerData.h"
#include "features/home_land/Events.h"
#include "features/rewards/ShowReceived.h"
#include "features/tasks/TaskManager.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/collection.h"
#include "tables/TableConfig.h"

static PageClass<HomeLandTaskPage> homeLandTaskPageEntry{"HomeLandTaskPage", {.sleeps = true}};

void HomeLandTaskPage::DoOpen() {
  QXPage::DoOpen();
  On(&HomeLandTaskPage::ReceivedHomeLandTaskList);
  On(&HomeLandTaskPage::ReceivedAcceptHomeLandTask);
  On(&HomeLandTaskPage::SCFinishAllTask);
  On(CommonEvent::On_TaskPageShouldClose, [this] { Close(); });
  // The listeners above are in place before the list is asked for. Zero forgets the last visit's
  // choice.
  chosen = 0;
  DoReturn();
}

void HomeLandTaskPage::ReceivedHomeLandTaskList(const msg::SCGetHomeLandTaskList& list) {
  cell.Show(list.infos, [this](HomeLandTaskCell& task, const auto& info) {
    task.SetTaskCell(info, [this](const auto& pressed) {
      chosen = pressed->taskId;
      taskDetail->SetHomeLandTaskDetail(pressed);
    });
  });
  const auto same = Find(list.infos, &msg::HomeLandTaskInfo::taskId, chosen);
  // The choice survives a new list if its task does: with 12 chosen, 11, 12, 13 shows 12, but 11,
  // 13 falls back to 11.
  const auto shown = same ? same : First(list.infos);
  taskDetail->SetHomeLandTaskDetail(shown);
  noTasks.SetActive(!shown);
  // Find can't miss here: the cells were just made from the same list that shown came from.
  if (shown) Find(cell.Shown(), &HomeLandTaskCell::TaskId, int{shown->taskId})->Choose();
  finishAll.SetActive(SwitchManager::Instance().GetSwitchStates("ConvenienceOptimize"));
}

void HomeLandTaskPage::ReceivedAcceptHomeLandTask(const msg::SCAcceptHomeLandTask& accepted) {
  if (accepted.info) EventManager::TriggerEvent(CommonEvent::HOME_LAND_UPDATE_TASK_STATE, accepted.info);
}

void HomeLandTaskPage::OnClickFinishAllBtn() {
  // Below the VIP level only a tip appears and nothing is sent.
  if (Me().vip < TableConfig::HomelandTaskQuickStartUnlockLevel) return Tip(T("UnionTaskQuickStratUnlockLeveTip"));
  Tell(msg::CSFinishAllTask{.taskType = msg::TaskType::HOME_TASK});
}

void HomeLandTaskPage::SCFinishAllTask(const msg::SCFinishAllTask& finished) {
  if (!finished.taskInfos.empty()) TaskManager::Instance().UpdateTaskInfo(finished.taskInfos);
  // Asked for even when no tasks or rewards came back.
  Tell(msg::CSGetHomeLandTaskList{});
  if (!finished.rewards.empty()) ShowReceived(finished.rewards);
}
