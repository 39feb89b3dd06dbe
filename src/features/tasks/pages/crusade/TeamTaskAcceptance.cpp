/*
 * Holds the steps for taking the team's task that the tab and the detail page share: reading the
 * lowest level, asking a player to find a team, sending them to a lower NPC, and telling the
 * server. The message boxes don't hold up the caller; what follows a yes is in the callback.
 */
#include "features/tasks/pages/crusade/TeamTaskAcceptance.h"

#include "base/Parse.h"
#include "common/Journeys.h"
#include "common/Walks.h"
#include "features/tasks/TaskLogic.h"
#include "features/team/TeamData.h"
#include "features/team/TeamTools.h"
#include "network/Talk.h"
#include "protocol/task.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/MessageBoxManager.h"

int TeamTaskAcceptance::ParseMinLevelFromLevelRegion(std::string_view region) {
  const auto ends = text::Split(region, "-");
  // "30-40" splits into two parts and gives 30, while "30", "30-40-50" and "x-40" all give 0.
  return ends.size() == 2 ? text::Parse<int>(ends[0]).value_or(0) : 0;
}

void TeamTaskAcceptance::AskForTeam(Callback<void()> lookForOne) {
  auto* box = MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                                   .content = T("text_task_daily_task_team_noteam_tip"),
                                                   .callback = IfConfirmed(std::move(lookForOne)),
                                                   .boxType = BoxType::TwoButtom});
  // The buttons can be renamed only if a box was made.
  if (!box) return;
  box->SetConfirmButtonText(T("Team_Quickly"));
  box->SetCancelButtonText(T("cancle"));
}

void TeamTaskAcceptance::OpenSwiftTeam() { TeamTools::OpenSwiftTeam(TeamTargetType::DailyTaskTeam, -1); }

static void GoToLowerNpc(int level) {
  // Running automation is stopped before the hint is set and the new walk begins.
  CommonMethod::StopTaskAutomation();
  auto& tasks = TaskLogic::Instance();
  tasks.SetShowDailyTaskTeamTaskHint(true);
  tasks.SetFocusingTaskItemType(TownLeftBarTaskListItemType::DailyTaskTeamHint);
  // The same level goes to the hint and to the search for the NPC, so both concern the same
  // members.
  tasks.SetDailyTaskTeamCheckLevel(level);
  CommonMethod::AutoGotoNearestNpcOfTypeAndClick(msg::NpcType::DAILY_TASK_TEAM_NPC, true,
                                                 AutoPathRule::DailyTaskNpcDefaultRule, level);
}

bool TeamTaskAcceptance::SendsElsewhere(const TableSceneNpc& ownNpc, int minLevel) {
  const auto low = CommonMethod::FindLowMembers(ownNpc);
  // With a minLevel of 30, a low level of 25 brings up the question and one of 30 does not. A
  // minLevel of 0, as from an unreadable region, lets a level of 0 or more pass without asking.
  if (low.names.empty() || low.level >= minLevel) return false;
  // The level is copied into the callback, since low is gone by the time the player answers.
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T("text_task_daily_task_team_low_level_npc_tip", low.names),
                                       .callback = IfConfirmed([level = low.level] { GoToLowerNpc(level); }),
                                       .boxType = BoxType::TwoButtom});
  // Tells that the player was asked, not that they agreed; the caller must not accept the task as
  // well.
  return true;
}

void TeamTaskAcceptance::Accept() {
  constexpr int team = 2;
  Tell(msg::CSAcceptDailyLoopTask{.taskType = team});
}
