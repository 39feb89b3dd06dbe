#include "common/Walks.h"
#include "features/tasks/TaskLogic.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"
#include "ui/scrolling/DailyActivityEntrance.h"

namespace {
using Activity = DailyActivityEntrance::Activity;

void GoToDailyTaskNpc(TownLeftBarTaskListItemType focus) {
  TaskLogic::Instance().SetFocusingTaskItemType(focus);
  CommonMethod::AutoGotoNearestNpcOfTypeAndClick(msg::NpcType::DAILY_TASK_TEAM_NPC, true,
                                                 AutoPathRule::DailyTaskNpcDefaultRule);
  if (PageManager::Instance().IsOpen("NewActivityPage")) ClosePage("NewActivityPage");
}

void EnterPersonTasks(const Activity& activity) {
  if (!DailyActivityEntrance::IsPlayerFree()) return;
  if (TaskLogic::Instance().ShouldShowDailyTaskPersonTaskHint) {
    return GoToDailyTaskNpc(TownLeftBarTaskListItemType::DailyTaskPersonHint);
  }
  OpenPage("ActivityDailyTaskPersonPage", activity);
}

void EnterTeamTasks(const Activity& activity) {
  if (!DailyActivityEntrance::IsPlayerFree()) return;
  if (activity->leftTimes < 1) return Tip(T("timesTodayUseUp"));
  if (TaskLogic::Instance().ShouldShowDailyTaskTeamTaskHint) {
    return GoToDailyTaskNpc(TownLeftBarTaskListItemType::DailyTaskTeamHint);
  }
  OpenPage("ActivityDailyTaskTeamPage", activity);
}

const DailyActivityEntrance person{msg::DailyActivityModuleType::DAILY_PERSON_TASK, EnterPersonTasks};
const DailyActivityEntrance team{msg::DailyActivityModuleType::DAILY_TEAM_TASK, EnterTeamTasks};
}
