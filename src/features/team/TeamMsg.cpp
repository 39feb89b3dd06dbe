#include "features/team/TeamMsg.h"

#include "base/Clock.h"
#include "common/SceneChecks.h"
#include "data/common/ChatMarkup.h"
#include "data/formations/FormationData.h"
#include "data/player/PlayerData.h"
#include "data/red_points/RedPointTips.h"
#include "data/settings/GameSettingData.h"
#include "engine/device/Vibration.h"
#include "features/team/Events.h"
#include "features/team/TeamData.h"
#include "features/team/TeamStateManager.h"
#include "features/team/TeamTools.h"
#include "features/team/vote/TeamVotePageParams.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "protocol/task.h"
#include "scene/SceneManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

using namespace CommonEvent;

static const LoginDataEntry<TeamMsg> teamMsgEntry;

namespace {
constexpr int succeeded = 1;

TeamData& TheTeam() { return Data<TeamData>(); }

void Update(const msg::Ref<msg::Team>& team) { TheTeam().UpdateTeam(team); }
}

void TeamMsg::Listen() {
  HearOfTeam();
  HearOfOthers();
  On(ON_UPDATE_AUTO_MATCH,
     [](int targetId, AutoMatchFlag flag) { TeamStateManager::Instance().SyncAutoMatch(targetId, flag); });
  TeamStateManager::Instance().Start();
}

void TeamMsg::Reset() {
  summonCDTime = 0;
  tempSCReplyInviteTeamFlag = false;
  TeamStateManager::Instance().StopStateManager();
}

void TeamMsg::HearOfTeam() {
  On([](const msg::SCCreateTeam& reply) { TheTeam().CreateTeam(reply.team); });
  On(&TeamMsg::TakeTeamInfo);
  On([](const msg::SCAutoMatch& reply) { TheTeam().UpdateAutoMatch(AutoMatchFlag(int{reply.flag}), reply.targetId); });
  On([](const msg::SCAutoMatchResult& told) { Update(told.team); });
  On([](const msg::SCChangeTeamTarget& reply) {
    if (reply.target) TheTeam().ChangeTeamTarget(reply.target);
  });
  On([](const msg::SCRemoveTeamMember& told) { Update(told.team); });
  On([](const msg::SCChangeTeamLeader& told) {
    Update(told.team);
    CSAutoMatchEx();
  });
  On(&TeamMsg::TakeLeave);
  On(&TeamMsg::TakeDissolve);
  On(&TeamMsg::TakeApplyConfirm);
  On([](const msg::SCClearTeamApplys& reply) {
    if (!reply.isSuccess || !TheTeam().CurrentTeam()) return;
    TheTeam().ClearApplies();
    EventManager::TriggerEvent(ON_UPDATE_APPLYLIST);
  });
  On(&TeamMsg::OpenVote);
}

void TeamMsg::HearOfOthers() {
  On([](const msg::SCTeamList& reply) { TheTeam().UpdateTargetTeamList(reply.teams); });
  On([](const msg::SCMatchNum& reply) {
    EventManager::TriggerEvent(ON_UPDATE_MATCH_NUM, int{reply.targetId}, int{reply.teamNum}, int{reply.playerNum});
  });
  On([](const msg::SCApplyTeam& reply) {
    if (reply.result == succeeded) CSTeamList(TheTeam().CurrentTargetId);
  });
  On([](const msg::SCApplyTeamLeader& reply) {
    EventManager::TriggerEvent(ON_APPLY_TEAM_LEADER_RE, int{reply.result});
  });
  On([](const msg::SCMemberApplyLeader& told) {
    EventManager::TriggerEvent(ON_SCMEMBER_APPLY_LEADER, int{told.second}, told.member);
  });
  On([](const msg::SCReplyTeamLeaderToApplyer& told) {
    EventManager::TriggerEvent(ON_SCREPLY_TEAMLEADER_TO_APPLYER, int{told.result}, told.member);
  });
  On([](const msg::SCReplyTeamLeaderToAll& told) {
    EventManager::TriggerEvent(ON_SCREPLY_TEAMLEADER_TOALL, int{told.result}, told.member);
  });
  On([](const msg::SCSummonFollowing&) { EventManager::TriggerEvent(ON_SCSUMMON_FOLLOWING); });
  On([](const msg::SCFollowingTeam& told) {
    EventManager::TriggerEvent(ON_SCFOLLOWING_TEAM, int{told.result}, told.member);
  });
  On([](const msg::SCInviteTeamMember& told) { EventManager::TriggerEvent(ON_SCINVITETEAM_MEMBER, int{told.result}); });
  On([](const msg::SCTeamMemberInviteOther& told) {
    EventManager::TriggerEvent(ON_SCTEAMMEMBER_INVITEOTHER, int64_t{told.playerId}, told.member);
  });
  On([](const msg::SCReceiveTeamInvited& told) {
    EventManager::TriggerEvent(ON_INVITEED_BY_TEAM, int64_t{told.inviterId}, std::string(told.inviterName),
                               int64_t{told.teamId});
  });
  On([](const msg::SCCheckNearPlayers& reply) { EventManager::TriggerEvent(ON_SCCHECKNEARPLAYERS, reply.players); });
  On([](const msg::SCRequestTaskSuccorRobot& reply) {
    EventManager::TriggerEvent(ON_REQUEST_TASK_SUCCOR_ROBOT, reply.succorRobots);
  });
}

void TeamMsg::TakeTeamInfo(const msg::SCTeamInfo& told) {
  if (told.team) {
    TellOfNewLeader(*told.team);
    HandleVibration(*told.team);
  }
  Update(told.team);
}

void TeamMsg::TellOfNewLeader(const msg::Team& update) {
  const auto& before = TheTeam().CurrentTeam();
  if (!before || update.members.empty()) return;
  const int64_t own = Me().playerId, leader = update.members.front()->playerId;
  if (TheTeam().IsTeamLeader(leader)) return;
  if (leader == own) return Tip(T("ToBeLeader"));
  if (TheTeam().IsTeamLeader(own)) Tip(T("LeaderToOther", update.members.front()->playerName));
}

void TeamMsg::HandleVibration(const msg::Team& update) {
  if (!GameSettings().teamApplyVibration) return;
  const auto& before = TheTeam().CurrentTeam();
  const bool hasNewcomer = std::ranges::any_of(update.applies, [&](const auto& applicant) {
    return !before || !Find(before->applies, &msg::TeamMember::playerId, applicant->playerId);
  });
  if (hasNewcomer) The<Vibration>().Once();
}

// The team is absent where it was the player who has left.
void TeamMsg::TakeLeave(const msg::SCLeaveTeam& told) {
  enum Reason { LeftAsLeader = 1, LeftAsMember, OtherLeft = 4 };
  const bool wasLeader = TeamTools::PlayerIsTeamLeader();
  Update(told.team);
  if (told.team) {
    if (!TeamTools::PlayerIsTeamLeader()) EventManager::TriggerEvent(ON_TEAM_Null, int{OtherLeft});
    return;
  }
  EventManager::TriggerEvent(ON_TEAM_Null, int{wasLeader ? LeftAsLeader : LeftAsMember});
  ShowRedPoint(msg::RedPointType::APPLY_TEAM, false);
}

void TeamMsg::TakeDissolve(const msg::SCDissolveTeam& told) {
  constexpr int dissolved = 3;
  if (told.result != succeeded) return;
  if (TeamTools::PlayerIsInTeam(TheTeam().CurrentTeam())) Tip(T("Leader_Dissolve_Team"));
  TheTeam().DissolveTeam();
  EventManager::TriggerEvent(ON_TEAM_Null, int{dissolved});
  ShowRedPoint(msg::RedPointType::APPLY_TEAM, false);
}

void TeamMsg::TakeApplyConfirm(const msg::SCApplyTeamConfirm& answer) {
  if (answer.result == succeeded && answer.team) {
    Update(answer.team);
    EventManager::TriggerEvent(ON_JOIN_TEAM);
  } else if (answer.result != succeeded && !TeamTools::PlayerIsInTeam()) {
    Tip(T("Leader_Refuse"));
  }
}

// The leader's page stands already. A new vote takes the place of an old one.
void TeamMsg::OpenVote(const msg::SCTeamReadyVote& vote) {
  if (!TeamTools::PlayerIsInTeam() || TeamTools::PlayerIsTeamLeader()) return;
  auto& pages = PageManager::Instance();
  pages.ClosePage("TeamVotePage");
  pages.OpenPage("TeamVotePage",
                 TeamVotePageParams{.type = TeamVotePageType::Member,
                                    .typeId = vote.targetType,
                                    .targetName = ChatMarkup::OfName(vote.targetInfo),
                                    .leastMemberCount = vote.needMemberNum},
                 PageLayer::UI_Normal);
}

void TeamMsg::CSTeamList(int targetId) { Ask(msg::CSTeamList{.targetId = targetId}); }
void TeamMsg::CSMatchNum(int targetId) { Tell(msg::CSMatchNum{.targetId = targetId}); }

void TeamMsg::CSCreateTeam(int targetId) {
  Ask(msg::CSCreateTeam{.targetId = targetId == 0 ? TeamData::DefaultTargetId : targetId});
}

void TeamMsg::CSApplyTeam(int64_t playerId) { Ask(msg::CSApplyTeam{.playerId = playerId}); }

void TeamMsg::CSAutoMatch(msg::TeamMemberType role, int targetId, AutoMatchFlag flag, int64_t teamId) {
  enum { WithTeam = 1, Alone };
  Ask(msg::CSAutoMatch{.type = role == msg::TeamMemberType::TEAM_LEADER ? WithTeam : Alone,
                       .teamId = teamId,
                       .targetId = targetId,
                       .flag = std::to_underlying(flag)});
}

void TeamMsg::CSAutoMatchEx() {
  using enum msg::TeamMemberType;
  const auto& team = TheTeam().CurrentTeam();
  CSAutoMatch(TeamTools::PlayerIsTeamLeader() ? TEAM_LEADER : TEAM_MEMBER, TheTeam().AimedTargetId(),
              AutoMatchFlag::None, team ? int64_t{team->teamId} : 0);
}

void TeamMsg::CSReplyInviteTeam(ApplyResult result, int64_t teamId, int64_t playerId) {
  tempSCReplyInviteTeamFlag = result == ApplyResult::Accept;
  Tell(msg::CSReplyInviteTeam{.result = std::to_underlying(result), .teamId = teamId, .playerId = playerId});
}

void TeamMsg::CSTeamInfo(int64_t teamId) { Ask(msg::CSTeamInfo{.teamId = teamId}); }

void TeamMsg::CSChangeTeamTarget(int64_t teamId, int targetId, int lowLevel, int highLevel) {
  Ask(msg::CSChangeTeamTarget{
      .teamId = teamId, .target = msg::TeamTarget{.targetId = targetId, .levelLow = lowLevel, .levelHigh = highLevel}});
}

void TeamMsg::CSLeaveTeam(int64_t teamId) { Tell(msg::CSLeaveTeam{.teamId = teamId}); }
void TeamMsg::CSApplyTeamLeader() { Tell(msg::CSApplyTeamLeader{}); }
void TeamMsg::CSCheckNearPlayers(int type) { Tell(msg::CSCheckNearPlayers{.type = type}); }
void TeamMsg::CSInviteTeamMember(int64_t playerId) { Tell(msg::CSInviteTeamMember{.playerId = playerId}); }
void TeamMsg::CSChangeTeamHero(int64_t heroGuid) { Tell(msg::CSChangeTeamHero{.heroGuid = heroGuid}); }
void TeamMsg::CSChangeTeamHeroEquipment(int heroId) { Tell(msg::CSChangeTeamHeroEquipment{.equipmentHeroId = heroId}); }

void TeamMsg::CSDissolveTeam() { Ask(msg::CSDissolveTeam{}); }
void TeamMsg::CSApplyTeamConfirm(int64_t playerId, ApplyResult result, bool isRobot) {
  Tell(msg::CSApplyTeamConfirm{.playerId = playerId, .result = std::to_underlying(result), .isRobot = isRobot});
}
void TeamMsg::CSClearTeamApplys() { Tell(msg::CSClearTeamApplys{}); }
void TeamMsg::CSInviteConfirm(ApplyResult result, int64_t playerId, int64_t otherId) {
  Tell(msg::CSInviteConfirm{.playerId = playerId, .otherId = otherId, .result = std::to_underlying(result)});
}
void TeamMsg::CSRemoveTeamMember(int64_t playerId) { Tell(msg::CSRemoveTeamMember{.playerId = playerId}); }
void TeamMsg::CSChangeTeamLeader(int64_t teamId, int64_t playerId) {
  Tell(msg::CSChangeTeamLeader{.teamId = teamId, .playerId = playerId});
}
void TeamMsg::CSReplyTeamLeader(ApplyResult result, int64_t memberId) {
  Tell(msg::CSReplyTeamLeader{.result = std::to_underlying(result), .memberId = memberId});
}

void TeamMsg::CSUpdateTeamFormation(std::shared_ptr<FormationData> formation) {
  if (!formation || !TheTeam().IsInTeam()) return;  // it may have been dissolved meanwhile
  TheTeam().SetFormationData(formation);
  msg::CSUpdateTeamFormation change{.formationId = formation->curArrayId};
  for (const auto& slot : formation->battleHeros) {
    if (!slot->battleHero || slot->battleHero->heroGuid < 1) continue;
    const auto owner = TheTeam().GetMemberByHeroGuid(slot->battleHero->heroGuid);
    change.formations.push_back(msg::TeamFormation{
        .playerId = owner ? int64_t{owner->playerId} : 0, .heroId = slot->GetHeroId(), .battlePos = slot->battlePos});
  }
  Tell(change);
}

void TeamMsg::CSTeamReadyFight(int targetType, const std::string& targetInfo) {
  if (TeamTools::PlayerIsTeamLeader()) Ask(msg::CSTeamReadyVote{.targetType = targetType, .targetInfo = targetInfo});
}

void TeamMsg::SendCSRequestTaskSuccorRobot() { Ask(msg::CSRequestTaskSuccorRobot{}); }

void TeamMsg::CSFollowingTeam(FllowType type) {
  using enum FllowType;
  if (!TeamTools::PlayerIsInTeam()) return;
  if (type == Fllow || type == FllowReply) {
    if (CommonMethod::IsPlayerInMatchState()) return Tip(T("NotCanFightFollow"));
    if (SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_UNIONMANOR)
      return Tip(T("Union_CantFollow"));
    if (type == FllowReply) Tip(T("AcceptFollow"));
  } else if (type == UnFllow && TeamTools::PlayerIsTeamLeader() && TeamTools::GetFollowingMemberCount() == 0) {
    return Tip(T("NoMemberFollow"));
  }
  Tell(msg::CSFollowingTeam{.result = std::to_underlying(type)});
}

void TeamMsg::CSSummonFollowing(std::vector<int64_t> memberIds) {
  constexpr double pause = 9;
  const auto& team = TheTeam().CurrentTeam();
  const int others = team ? static_cast<int>(team->members.size()) - 1 : 0;
  if (others < 1) return Tip(T("No_Member"));
  if (TeamTools::GetFollowingMemberCount() >= others) return Tip(T("All_Member_Follow"));
  if (CommonMethod::IsPlayerInMatchState()) return Tip(T("NotCanFightFollow"));
  const double now = TheClock().unscaledTime;
  if (now - summonCDTime <= pause) return Tip(T("Request_Frequently_Tips"));
  summonCDTime = now;
  Tell(msg::CSSummonFollowing{.memberIds = std::move(memberIds)});
  Tip(T("HaveSendMessage"));
}
