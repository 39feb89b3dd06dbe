/*
 * Shows a personal errand as a card. A click on the card hands the errand to explain, a click on
 * accept asks the server; the card itself changes only with the next SetData.
 */
#include "features/tasks/pages/board/SingleTaskItem.h"

#include "features/tasks/pages/BigInitial.h"
#include "features/tasks/pages/board/DailyTaskWords.h"
#include "network/Talk.h"

using enum msg::DailyTaskState;

static Class<SingleTaskItem> singleTaskItemEntry{"SingleTaskItem"};

void SingleTaskItem::SetData(const msg::Ref<msg::DailyTaskInfo>& info) {
  taskInfo = info;
  taskIcon = info->icon;
  taskName = BigInitial(info->taskName);
  taskLevel = DailyTaskWords::Level(*info);
  SetBtnStyle(info->taskState);
}

void SingleTaskItem::SetBtnStyle(int state) {
  // The check needs the states to be numbered from CAN_ACCEPT to HAS_FINISHED. With a state
  // outside them, the three marks stay as they were.
  if (state < CAN_ACCEPT || state > HAS_FINISHED) return;
  accept.SetActive(state == CAN_ACCEPT);
  alreadyAcc->SetActive(state == HAS_ACCEPTED);
  alreadyFinish->SetActive(state == HAS_FINISHED);
}

void SingleTaskItem::IconClick() {
  if (taskInfo) explain(*taskInfo);
}

void SingleTaskItem::ClickReciveTask() {
  if (taskInfo && taskInfo->taskState == CAN_ACCEPT) Ask(msg::CSAcceptDailyTask{.dailyTaskId = taskInfo->taskId});
}
