#include "features/team/TeamMsg.h"

#include "base/Log.h"
#include "data/team/TeamData.h"
#include "features/team/TeamStateManager.h"
#include "network/Talk.h"

static const LoginDataEntry<TeamMsg> teamMsgEntry;

static constexpr int succeeded = 1;

static TeamData& Team() { return Data<TeamData>(); }

void TeamMsg::Listen() {
  NOT_BUILT("the requests of teams, and the tips and events of their replies");
  On([](const msg::SCTeamList& reply) { Team().UpdateTargetTeamList(reply.teams); });
  On([](const msg::SCCreateTeam& reply) { Team().CreateTeam(reply.team); });
  On([](const msg::SCTeamInfo& reply) { Team().UpdateTeam(reply.team); });
  On([](const msg::SCAutoMatch& reply) { Team().UpdateAutoMatch(AutoMatchFlag(reply.flag), reply.targetId); });
  On([](const msg::SCAutoMatchResult& reply) { Team().UpdateTeam(reply.team); });
  On([](const msg::SCChangeTeamTarget& reply) { Team().ChangeTeamTarget(reply.target); });
  On([](const msg::SCDissolveTeam& reply) {
    if (reply.result == succeeded) Team().DissolveTeam();
  });
  On([](const msg::SCApplyTeamConfirm& reply) {
    if (reply.result == succeeded) Team().UpdateTeam(reply.team);
  });
  On([](const msg::SCRemoveTeamMember& reply) { Team().UpdateTeam(reply.team); });
  On([](const msg::SCLeaveTeam& reply) { Team().UpdateTeam(reply.team); });
  On([](const msg::SCChangeTeamLeader& reply) { Team().UpdateTeam(reply.team); });
  TeamStateManager::Instance().SwitchState(TeamStateType::NoneState);
}

void TeamMsg::Reset() {
  tempSCReplyInviteTeamFlag = false;
  TeamStateManager::Instance().StopStateManager();
}
