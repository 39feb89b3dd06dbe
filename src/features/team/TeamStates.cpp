#include "features/team/TeamStates.h"

#include "base/Log.h"
#include "base/Parse.h"
#include "common/Requests.h"
#include "data/player/PlayerData.h"
#include "data/settings/GameSettingData.h"
#include "features/chat/Events.h"
#include "features/team/Events.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamStateManager.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "network/modules/ChatLinks.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

using namespace CommonEvent;
using enum TeamMsg::ApplyResult;
using Member = msg::Ref<msg::TeamMember>;

namespace {
constexpr float answerSeconds = 9;  // who says nothing until then has said no

// Who must not be disturbed has said no.
void AskOrRefuse(const char* box, float seconds, std::string question, Callback<void(bool)> answered) {
  if (!TeamTools::CanPopWindow()) return answered(false);
  MessageBoxManager::CreateMessageBox({.name = box,
                                       .title = T("Tip"),
                                       .content = std::move(question),
                                       .callback = [=](int choice) { answered(choice == 1); },
                                       .destorySame = true,
                                       .boxType = BoxType::TwoButtom,
                                       .timerType = seconds > 0 ? BtnTimerType::LeftBtn : BtnTimerType::None,
                                       .timeSecond = seconds});
}

void AskInTime(std::string question, Callback<void(bool)> answered) {
  AskOrRefuse(MessageBoxManager::MessageBoxType::TeamRequestMessageBox, answerSeconds, std::move(question),
              std::move(answered));
}

TeamMsg::ApplyResult ResultOf(bool isAccepted) { return isAccepted ? Accept : Refuse; }

void OnInvited(int64_t inviterId, const std::string& inviterName, int64_t teamId) {
  if (inviterId == 0) return;
  AskInTime(T("Team_Invite", inviterName),
            [=](bool accepts) { Data<TeamMsg>().CSReplyInviteTeam(ResultOf(accepts), teamId, inviterId); });
}

// A member has invited somebody, which only the leader may.
void OnMemberInvitesOther(int64_t playerId, const Member& invited) {
  const auto& team = Data<TeamData>();
  if (!team.CurrentTeam() || !invited) return;
  const Member inviter = team.GetMemberByPlayerId(playerId);
  AskOrRefuse(MessageBoxManager::MessageBoxType::MessageBox, 0,
              T("Team_Invite_Ohter", inviter ? std::string(inviter->playerName) : "", invited->playerName),
              [=, other = int64_t{invited->playerId}](bool agrees) {
                TeamMsg::CSInviteConfirm(ResultOf(agrees), playerId, other);
              });
}

void OnInvitationAnswered(int result) {
  enum { ByLeader = 2, ByInvited };
  if (result == ByLeader) Tip(T("Leader_Refuse_Invite"));
  if (result == ByInvited) Tip(T("Other_Refuse_Invite"));
}

void OnSummoned() {
  using enum FllowType;
  if (GameSettings().autoFollow && TeamTools::CanPopWindow()) return TeamMsg::CSFollowingTeam(FllowReply);
  const auto& team = Data<TeamData>().CurrentTeam();
  const std::string leader = team ? std::string(team->members.front()->playerName) : "";
  AskInTime(T("Team_Follow_Request", leader),
            [](bool follows) { TeamMsg::CSFollowingTeam(follows ? FllowReply : RefuseFllow); });
}

void OnFollowAnswered(int result, const Member& member) {
  const bool isOther = member && member->playerId != Me().playerId;
  if (FllowType(result) == FllowType::RefuseFllow && isOther) Tip(T("MemberRefuseFollow", member->playerName));
}

void OnMemberAppliesForLeadership(int /*second*/, const Member& member) {
  if (!member) return;
  AskInTime(T("Team_Apply_Leader", member->playerName),
            [id = int64_t{member->playerId}](bool agrees) { TeamMsg::CSReplyTeamLeader(ResultOf(agrees), id); });
}

void OnLeadershipAnswered(int result, const std::vector<Member>&) {
  if (result != std::to_underlying(Accept)) Tip(T("Leader_Refuse"));
}
}

void TeamStateBase::Enter() { EventManager::TriggerEvent(ON_TEAM_STATE_CHANGE, stateType != TeamStateType::NoneState); }

void TeamStateBase::AutoMatch() {
  const auto& team = Data<TeamData>();
  const int targetId = team.AimedTargetId();
  const bool isOn = TeamStateManager::Instance().IsMatching(targetId);
  const auto flag = isOn ? AutoMatchFlag::CancelMatch : AutoMatchFlag::AutoMatch;
  if (const auto& current = team.CurrentTeam()) {
    TeamMsg::CSAutoMatch(msg::TeamMemberType::TEAM_LEADER, targetId, flag, current->teamId);
  } else {
    TeamMsg::CSAutoMatch(msg::TeamMemberType::TEAM_MEMBER, targetId, flag, 0);
  }
}

void TeamNoneState::Enter() {
  TeamStateBase::Enter();
  On(ON_INVITEED_BY_TEAM, &OnInvited);
  On(ON_FRIEND_TO_GAME_CHAT_LINK, [](int linkType, const std::string& leaderId) {
    if (ChatLinkType(linkType) != ChatLinkType::TeamApply) return;
    if (const auto id = text::ParseOr<int64_t>(leaderId, 0)) TeamMsg::CSApplyTeam(id);
  });
}

void TeamNoneState::OpenPage() { PageManager::Instance().OpenPage("UISwiftTeam", {}, PageLayer::UI_Normal); }

void TeamNoneState::AutoMatch() {
  TeamStateBase::AutoMatch();
  TeamMsg::CSMatchNum(Data<TeamData>().CurrentTargetId);
}

void TeamOneManState::Enter() {
  TeamStateBase::Enter();
  On(ON_SCTEAMMEMBER_INVITEOTHER, &OnMemberInvitesOther);
  On(ON_SCINVITETEAM_MEMBER, &OnInvitationAnswered);
  On(ON_FRIEND_TO_GAME_CHAT_LINK, [](int linkType, const std::string&) {
    if (ChatLinkType(linkType) == ChatLinkType::TeamApply) Tip(T("areadyTeam"));
  });
}

void TeamOneManState::OpenPage() { PageManager::Instance().OpenPage("TeamPage", {}, PageLayer::UI_Normal); }

void TeamOneManState::OpenFriendTab(const msg::TeamMember& member, Node* arrow, FriendTabPageType type) {
  using enum FriendTabOpenType;
  const auto& team = Data<TeamData>();
  const bool leads = team.IsTeamLeader(Me().playerId);
  FriendTabOpenType relation = leads ? TeamLeader2Member : TeamMember2Member;
  if (member.playerId == Me().playerId) {
    relation = leads ? LeaderClickSelf : MemberClickSelf;
  } else if (team.IsTeamLeader(member.playerId)) {
    relation = TeamMember2Leader;
  }
  const auto& hero = member.heroInfo;
  CommonMethod::SendOtherPlayerInfoMsg(member.serverId, member.playerId,
                                       {.tabType = relation,
                                        .pageType = type,
                                        .arrow = arrow,
                                        .heroId = hero ? int{hero->heroId} : 0,
                                        .fashionId = hero ? int{hero->fashionId} : 0});
}

void TeamNormalState::Enter() {
  TeamOneManState::Enter();
  On(ON_SCSUMMON_FOLLOWING, &OnSummoned);
  On(ON_SCFOLLOWING_TEAM, &OnFollowAnswered);
  On(ON_SCMEMBER_APPLY_LEADER, &OnMemberAppliesForLeadership);
  On(ON_SCREPLY_TEAMLEADER_TO_APPLYER, &OnLeadershipAnswered);
  On(ON_APPLY_TEAM_LEADER_RE, [](int result) { Log::Info("asked to lead the team: {}", result); });
  On(ON_SCREPLY_TEAMLEADER_TOALL, [](int result, const Member&) { Log::Info("the leader's answer: {}", result); });
}
