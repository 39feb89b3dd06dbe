/*
 * Lists the teams that want to fight the team boss and lets the player create one, join the
 * automatic search or look at the formation. Opening the page sets up the handlers first and then
 * asks the server for the number of waiting leaders and the list of teams; the replies fill the
 * page. It closes itself once the player is in a team, whether by creating one, by a successful
 * match or by any other team update.
 */
#include "features/bosses/invade/HeadInvadeTeamPage.h"

#include "features/heroes/UIFormationPageParam.h"
#include "features/team/Events.h"
#include "features/team/TeamData.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamStateManager.h"

static PageClass<HeadInvadeTeamPage> headInvadeTeamPageEntry{"HeadInvadeTeamPage", PopUp};

void HeadInvadeTeamPage::DoOpen() {
  QXPage::DoOpen();
  // Must come before OnSCClickAutoMatch below, which reads the target from TeamData and not from
  // the page's own setting.
  Data<TeamData>().CurrentTargetId = teamTargetTableKey;
  On(&HeadInvadeTeamPage::ShowTeams);
  On([this](const msg::SCMatchNum& reply) { waitingLeaders = int{reply.teamNum}; });
  On([this](const msg::SCCreateTeam&) {
    Close();
    TeamStateManager::OpenPage();
  });
  On([this](const msg::SCApplyTeam& reply) {
    Log::Info("applied to team {}: {}", int64_t{reply.teamId}, int{reply.result});
    // An application can change what the list should show, so both requests go out again whatever
    // the result was.
    OnClickUpdate();
  });
  On([this](const msg::SCAutoMatchResult&) { Close(); });
  On(CommonEvent::ON_UPDATE_TEAM_INFO, [this] {
    if (Data<TeamData>().IsInTeam()) Close();
  });
  On(CommonEvent::ON_UPDATE_AUTO_MATCH_UI, &HeadInvadeTeamPage::OnSCClickAutoMatch);
  // Hidden until a reply has come, so that "no teams" does not show while the list is still on its
  // way.
  noTeamImage.SetActive(false);
  OnSCClickAutoMatch();
  OnClickUpdate();
}

void HeadInvadeTeamPage::OnClickUpdate() {
  TeamMsg::CSMatchNum(teamTargetTableKey);
  TeamMsg::CSTeamList(teamTargetTableKey);
}

void HeadInvadeTeamPage::ShowTeams(const msg::SCTeamList& reply) {
  itemDemo.Show(reply.teams, [](SwiftTeamListItem& item, const auto& team) { item.SetTeamInfo(team); });
  noTeamImage.SetActive(reply.teams.empty());
}

void HeadInvadeTeamPage::OnSCClickAutoMatch() {
  const int target = Data<TeamData>().CurrentTargetId;
  // A target of 0 or less means that there is nothing to search for.
  autoMatchBtn->SetInteractable(target > 0);
  autoMatchTxt = T(TeamStateManager::Instance().IsMatching(target) ? "Team_Cancel_Match" : "Team_Auto_Match");
}

void HeadInvadeTeamPage::OnClickCreateTeam() { TeamMsg::CSCreateTeam(teamTargetTableKey); }

void HeadInvadeTeamPage::OnClickAutoFindTeam() {
  // One button starts and stops the search. The page does not change its text here but waits for
  // ON_UPDATE_AUTO_MATCH_UI.
  const bool isOn = TeamStateManager::Instance().IsMatching(teamTargetTableKey);
  TeamMsg::CSAutoMatch(msg::TeamMemberType::TEAM_MEMBER, teamTargetTableKey,
                       isOn ? AutoMatchFlag::CancelMatch : AutoMatchFlag::AutoMatch, 0);
}

void HeadInvadeTeamPage::OnClickChangeBattleArray() {
  OpenPage("UIFormationPage", UIFormationPageParam{.style = FormationStyle::SELF, .type = FormationType::Info});
}
