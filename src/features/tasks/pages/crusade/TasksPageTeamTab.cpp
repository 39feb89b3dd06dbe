/*
 * Runs the tab of the team's daily task. Fill shows the terms and keeps the times left and the
 * lowest level, which the sweep and accept buttons use later. The switch behind IsOpenToSingles
 * splits the behaviour: when on, accepting needs no team and the sweep is hidden; when off, the
 * player must be in a team and may first be sent to another NPC.
 */
#include "features/tasks/pages/crusade/TasksPageTeamTab.h"

#include "common/Journeys.h"
#include "common/PageShortcuts.h"
#include "common/Walks.h"
#include "data/player/PlayerData.h"
#include "features/tasks/DailyActivityManager.h"
#include "features/tasks/Events.h"
#include "features/tasks/pages/crusade/TasksPage.h"
#include "features/tasks/pages/crusade/TeamTaskAcceptance.h"
#include "features/tasks/ReputationManager.h"
#include "features/team/TeamTools.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/task.h"
#include "queries/TableReputationBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/shared_pages/ExplainType.h"

static Class<TasksPageTeamTab> tasksPageTeamTabEntry{"TasksPageTeamTab"};

// A team's task may be open to players without a team.
static bool IsOpenToSingles() { return SwitchManager::Instance().GetSwitchStates("DailyTaskSingle"); }

void TasksPageTeamTab::Fill(const msg::DailyActivityInfo& info, const msg::SpecialInformation& special) {
  ItemList rewards = CommonMethod::ParseItemBase(info.reward);
  // Festival drops go in front of the normal rewards, but an empty reward list stays empty and
  // gets none.
  if (!rewards.empty()) {
    const ItemList drop = DailyTaskTerms::FestivalDrop(FestivalDropType::TEAM_TASK);
    rewards.insert(rewards.begin(), drop.begin(), drop.end());
  }
  terms->Show(info, special, rewards);
  leftTimes = info.leftTimes;
  dailyActivityTaskMinLevel = TeamTaskAcceptance::ParseMinLevelFromLevelRegion(special.levelRegion);
}

void TasksPageTeamTab::OnShowTab() {
  TasksSubContent::OnShowTab();
  formationBtn.SetActive(IsOpenToSingles());
  sweepBtn.SetActive(IsSweepOpen());
  // A finished sweep makes the page load this tab again, so the terms and leftTimes are filled
  // anew.
  On(CommonEvent::TEAM_SWEEP_SUCCESS, [this] { Refresh(); });
}

// A good name in the region opens it.
bool TasksPageTeamTab::IsSweepOpen() {
  // Without info, or without a table row for the region and reputation, the sweep stays closed.
  const auto info = ReputationManager::Instance().GetReputationInfoOfCurrentScene();
  const auto* reached = info ? TableReputationBlo::GetReputationData(info->regionId, info->reputation) : nullptr;
  return reached && reached->openTeamSweep == 1 && !IsOpenToSingles();
}

void TasksPageTeamTab::OnAcceptButtonClick() {
  const auto* ownNpc = CommonMethod::TeamTaskNpcFor(Me().level);
  // For singles the team checks below are skipped, and without an NPC for the player's level the
  // click does nothing.
  if (IsOpenToSingles()) {
    if (ownNpc) AcceptAndClose();
    return;
  }
  if (!TeamTools::PlayerIsInTeam()) return TeamTaskAcceptance::AskForTeam(&TeamTaskAcceptance::OpenSwiftTeam);
  if (!ownNpc) return;
  // True means that the question is already on the screen. The page closes at once, and the walk
  // starts only if the player confirms.
  if (TeamTaskAcceptance::SendsElsewhere(*ownNpc, dailyActivityTaskMinLevel)) return ParentPage().Close();
  // With a succor robot in the team the player is asked first, and AcceptAndClose runs only on a
  // yes; otherwise it runs right away.
  if (!TeamTools::IsSuccorRobotIsInTeam()) return AcceptAndClose();
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T("AcceptTeamTaskTipContent"),
                                       .callback = IfConfirmed({this, &TasksPageTeamTab::AcceptAndClose}),
                                       .boxType = BoxType::TwoButtom});
}

void TasksPageTeamTab::AcceptAndClose() {
  TeamTaskAcceptance::Accept();
  ParentPage().Close();
}

void TasksPageTeamTab::OnSweepButtonClick() {
  if (!DailyActivityManager::CheckCanDoTeamTaskSweep(true)) return;
  // leftTimes is what the last Fill brought, so before the first answer it is 0 and the request is
  // not sent.
  if (leftTimes < 1) return Tip(T("countLess"));
  Ask(msg::CSTeamTaskSweep{});
}

void TasksPageTeamTab::OnExplainButtonClick() { CommonMethod::OpenExplainPage(ExplainType::DailyTaskTeam); }
