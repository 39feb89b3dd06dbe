/*
 * Shows a team errand as a card whose one button first accepts it and afterwards helps to find a
 * team. The state in the kept errand decides both the label and what a click does, so SetData must
 * follow a change of state to keep the two in step.
 */
#include "features/tasks/pages/board/TeamTaskItem.h"

#include "data/player/PlayerData.h"
#include "features/tasks/pages/BigInitial.h"
#include "features/tasks/pages/board/DailyTaskWords.h"
#include "features/team/TeamData.h"
#include "features/team/TeamTools.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

using enum msg::DailyTaskState;

static Class<TeamTaskItem> teamTaskItemEntry{"TeamTaskItem"};

void TeamTaskItem::SetData(const msg::Ref<msg::DailyTaskInfo>& info) {
  dailyInfo = info;
  taskIcon = info->icon;
  taskName = BigInitial(info->taskName);
  taskRequreLevel = DailyTaskWords::Level(*info);
  taskTarget = DailyTaskWords::Target(*info);
  taskDesc = info->taskDesc;
  rewards = info->rewards;
  SetBtnStyle(info->taskState);
}

void TeamTaskItem::SetBtnStyle(int state) {
  // The label is set before the check, so it changes even for a state that leaves the buttons
  // alone.
  btnText = T(state == CAN_ACCEPT ? "Accept" : "Activity_Team");
  if (state < CAN_ACCEPT || state > HAS_FINISHED) return;
  accBtn.SetActive(state != HAS_FINISHED);
  finishBtn->SetActive(state == HAS_FINISHED);
}

void TeamTaskItem::TeamButton() {
  if (!dailyInfo) return;
  // Accepting comes first, whether or not the player has a team. Only after that does a player in
  // a team get a tip, and one without a team the search.
  if (dailyInfo->taskState == CAN_ACCEPT) {
    Ask(msg::CSAcceptDailyTask{.dailyTaskId = dailyInfo->taskId});
  } else if (Data<TeamData>().IsOneTeam(Me().playerId)) {
    Tip(T("areadyTeam"));
  } else {
    TeamTools::OpenSwiftTeam(TeamTargetType::DailyTask, 1);
  }
}
