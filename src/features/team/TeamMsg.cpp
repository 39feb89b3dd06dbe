#include "features/team/TeamMsg.h"

#include "base/Log.h"
#include "common/SceneChecks.h"
#include "data/formations/FormationData.h"
#include "data/team/TeamData.h"
#include "features/team/TeamStateManager.h"
#include "features/team/TeamTools.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "scene/SceneManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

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
  lastSummons = 0;
  tempSCReplyInviteTeamFlag = false;
  TeamStateManager::Instance().StopStateManager();
}

void TeamMsg::CSCreateTeam(int targetId) {
  Ask(msg::CSCreateTeam{.targetId = targetId == 0 ? TeamData::DefaultTargetId : targetId});
}

void TeamMsg::CSApplyTeam(int64_t playerId) { Ask(msg::CSApplyTeam{.playerId = playerId}); }
void TeamMsg::CSInviteTeamMember(int64_t playerId) { Tell(msg::CSInviteTeamMember{.playerId = playerId}); }
void TeamMsg::CSRemoveTeamMember(int64_t playerId) { Tell(msg::CSRemoveTeamMember{.playerId = playerId}); }
void TeamMsg::CSChangeTeamLeader(int64_t teamId, int64_t playerId) {
  Tell(msg::CSChangeTeamLeader{.teamId = teamId, .playerId = playerId});
}
void TeamMsg::CSApplyTeamLeader() { Tell(msg::CSApplyTeamLeader{}); }

void TeamMsg::CSUpdateTeamFormation(std::shared_ptr<FormationData> formation) {
  if (!formation) return;
  Team().SetFormationData(formation);
  msg::CSUpdateTeamFormation change{.formationId = formation->curArrayId};
  for (const auto& hero : formation->battleHeros) {
    if (!hero->battleHero || hero->battleHero->heroGuid < 1) continue;
    const int64_t guid = hero->battleHero->heroGuid;
    const auto brings = [&](const auto& member) { return member->heroInfo && member->heroInfo->heroGuId == guid; };
    const auto& members = Team().currentTeam ? Team().currentTeam->members : std::vector<msg::Ref<msg::TeamMember>>();
    const auto owner = std::ranges::find_if(members, brings);
    change.formations.push_back(msg::TeamFormation{.playerId = owner == members.end() ? 0 : (*owner)->playerId,
                                                   .heroId = hero->GetHeroId(),
                                                   .battlePos = hero->battlePos});
  }
  Tell(change);
}

void TeamMsg::CSFollowingTeam(FllowType type) {
  using enum FllowType;
  if (!TeamTools::PlayerIsInTeam()) return;
  if (type == UnFllow) {
    const bool leadsNobody = TeamTools::PlayerIsTeamLeader() && TeamTools::GetFollowingMemberCount() == 0;
    if (leadsNobody) return Tip(T("NoMemberFollow"));
  } else {
    if (CommonMethod::IsPlayerInMatchState()) return Tip(T("NotCanFightFollow"));
    if (SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_UNIONMANOR)
      return Tip(T("Union_CantFollow"));
    if (type == FllowReply) Tip(T("AcceptFollow"));
  }
  Tell(msg::CSFollowingTeam{.result = std::to_underlying(type)});
}

void TeamMsg::CSSummonFollowing(std::vector<int64_t> memberIds) {
  constexpr int64_t pause = 9000;
  const auto& team = Team().CurrentTeam();
  const int others = team ? static_cast<int>(team->members.size()) - 1 : 0;
  if (others < 1) return Tip(T("No_Member"));
  if (TeamTools::GetFollowingMemberCount() >= others) return Tip(T("All_Member_Follow"));
  if (CommonMethod::IsPlayerInMatchState()) return Tip(T("NotCanFightFollow"));
  const int64_t now = ServerTimerTool::CurrentUTCJavaTime();
  if (now - lastSummons < pause) return Tip(T("Request_Frequently_Tips"));
  lastSummons = now;
  Tell(msg::CSSummonFollowing{.memberIds = std::move(memberIds)});
  Tip(T("HaveSendMessage"));
}
