/*
 * Adds the team's rules to the daily task detail page. RefreshUI keeps the lowest level from the
 * server's terms, and accepting checks the team, then the NPC for the player's level, then whether
 * lower members must go elsewhere.
 */
#include "features/tasks/pages/daily/ActivityDailyTaskTeamDetailPage.h"

#include "common/Journeys.h"
#include "data/player/PlayerData.h"
#include "features/tasks/pages/crusade/TeamTaskAcceptance.h"
#include "features/tasks/TaskLogic.h"
#include "features/team/TeamTools.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<ActivityDailyTaskTeamDetailPage> activityDailyTaskTeamDetailPageEntry{
    "ActivityDailyTaskTeamDetailPage", PopUp};

ExplainType ActivityDailyTaskTeamDetailPage::Rules() const { return ExplainType::DailyTaskTeam; }
void ActivityDailyTaskTeamDetailPage::HideHint() const { TaskLogic::Instance().SetShowDailyTaskTeamTaskHint(false); }

void ActivityDailyTaskTeamDetailPage::RefreshUI(const msg::DailyActivityInfo& info,
                                                const msg::SpecialInformation& special) {
  // Only the level is picked out here; the terms themselves are shown by the base class.
  dailyActivityTaskMinLevel = TeamTaskAcceptance::ParseMinLevelFromLevelRegion(special.levelRegion);
  ActivityDailyTaskDetailPage::RefreshUI(info, special);
}

void ActivityDailyTaskTeamDetailPage::OnAcceptButtonClick() {
  // Without a team the page stays open behind the question, and LookForTeam closes it only on a
  // yes.
  if (!TeamTools::PlayerIsInTeam())
    return TeamTaskAcceptance::AskForTeam({this, &ActivityDailyTaskTeamDetailPage::LookForTeam});
  const auto* ownNpc = CommonMethod::TeamTaskNpcFor(Me().level);
  // No NPC for this level: nothing is sent and the page stays open.
  if (!ownNpc) return;
  // The task is accepted only if no question was put up, but the page closes in both cases.
  if (!TeamTaskAcceptance::SendsElsewhere(*ownNpc, dailyActivityTaskMinLevel)) TeamTaskAcceptance::Accept();
  Close();
}

void ActivityDailyTaskTeamDetailPage::LookForTeam() {
  Close();
  TeamTaskAcceptance::OpenSwiftTeam();
}
