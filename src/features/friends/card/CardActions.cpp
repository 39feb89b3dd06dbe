/*
 * Carries out the buttons of a player's card. ActOnCard takes the button's index, finds the
 * function in the actions table and hands it the card's data; most functions send a request or
 * raise an event straight away, while kicking somebody out of the union asks for confirmation
 * first. The player's own union and team are read from the shared data at the time of the press,
 * not from the card.
 */
#include "features/friends/card/CardActions.h"

#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/union/UnionData.h"
#include "features/chat/bans/ChatReportData.h"
#include "features/chat/GameInterface.h"
#include "features/friends/card/FriendTabPage.h"
#include "features/friends/Events.h"
#include "features/friends/reports/ReportPage.h"
#include "features/home_land/HomeLandData.h"
#include "features/partners/PartnerData.h"
#include "features/pvp/PlayerDiscussPvPManager.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/team/TeamData.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamTools.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/union.h"
#include "ui/MessageBoxManager.h"

namespace {
using Other = const UIPlayerInfoMenu&;
// Sent as operateType: 1 hires and 2 dismisses.
enum OperateVicePresident { Appoint = 1, Dismiss };

int64_t OwnUnion() { return Data<UnionData>().unionId; }

// One button for both directions, chosen by the player's own state in the team: NOT_FOLLOW starts
// following, FOLLOWING stops it, and in another state or outside a team nothing is sent.
void LeaveTeamOrReturn(Other) {
  const auto self = TeamTools::GetPlayerDataInTeam(Me().playerId);
  if (!self) return;
  if (self->state == msg::TeamMemberState::NOT_FOLLOW) TeamMsg::CSFollowingTeam(FllowType::Fllow);
  if (self->state == msg::TeamMemberState::FOLLOWING) TeamMsg::CSFollowingTeam(FllowType::UnFllow);
}

void MakeLeader(Other other) {
  // The team may be gone by the time the button is pressed; then there is no teamId to send.
  if (const auto& team = Data<TeamData>().CurrentTeam()) TeamMsg::CSChangeTeamLeader(team->teamId, other.playerId);
}

void OfferDeal(Other other) {
  const auto& switches = SwitchManager::Instance();
  // Both switches have to be on; with either one off the player gets a tip and no trade is raised.
  if (!switches.GetSwitchStates("Deal") || !switches.GetSwitchStates("FaceToFace")) return Tip(T("notopenyield"));
  EventManager::TriggerEvent(CommonEvent::ON_FACETOFACEDEAL_CREATE_TRADE_PURPOSE, other.playerId);
}

void ReportPlayer(Other other) {
  OpenPage<ReportPage>({.reportedPlayerId = other.playerId,
                        .reportedName = other.playerName,
                        .reportedChat = ChatReportData::GetChatReportData().QuoteOf(other.playerId)});
}

void KickOutOfUnion(Other other) {
  // The request is complete before the box opens and is captured by value, because the reference
  // to the card need not last until the answer. The union is thus the one the player had when
  // pressing.
  const msg::CSKickOutUnion request{.unionId = OwnUnion(), .kickOutPlayerId = other.playerId};
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T("kickoutUnionMember", other.playerName),
                                       .callback = IfConfirmed([=] { Ask(request); }),
                                       .boxType = BoxType::TwoButtom});
}

void SetVicePresident(Other other, OperateVicePresident operation) {
  Ask(msg::CSHireOrFireVicePresident{.operateType = operation, .unionId = OwnUnion(), .playerId = other.playerId});
}

// Indexed by FriendTabBtnType, so a new button needs its entry at the same place here. LeaveTeam
// is null and does nothing. The last two take nothing from the card: PartnerData acts on its own
// clickMemberId.
constexpr void (*actions[])(Other) = {
    &LeaveTeamOrReturn,
    [](Other other) { GameInterface::GameToFriendSendMessage(other.serverId, other.playerId, other.playerName); },
    [](Other) { EventManager::TriggerEvent(CommonEvent::CHECK_OTHER_PLAYER_FORMATION); },
    [](Other other) { GameInterface::GameToFriendAddFriend(other.serverId, other.playerId); },
    &MakeLeader,
    [](Other) { TeamMsg::CSApplyTeamLeader(); },
    [](Other other) { Data<TeamMsg>().CSSummonFollowing({other.playerId}); },
    [](Other other) { TeamMsg::CSRemoveTeamMember(other.playerId); },
    nullptr,
    [](Other other) { SocialZoneManager::Instance().OpenTessaly(other.playerId); },
    &OfferDeal,
    [](Other other) { TeamMsg::CSInviteTeamMember(other.playerId); },
    [](Other other) { TeamMsg::CSApplyTeam(other.playerId); },
    [](Other other) { PlayerDiscussPvPManager::Instance().CSDiscussFightRequest(other.playerId); },
    [](Other other) { GameInterface::GameToFriendAddBlacklist(other.playerId); },
    &ReportPlayer,
    [](Other other) { Ask(msg::CSAttornPresident{.unionId = OwnUnion(), .toPlayerId = other.playerId}); },
    [](Other other) { SetVicePresident(other, Appoint); },
    &KickOutOfUnion,
    [](Other other) { SetVicePresident(other, Dismiss); },
    [](Other other) { Tell(msg::CSUnionInvite{.invitedPlayerId = other.playerId}); },
    [](Other other) { Tell(msg::CSApplyUnionFromPlayer{.fromPlayerId = other.playerId}); },
    [](Other) { Tell(msg::CSCancleAttornPresident{.unionId = OwnUnion()}); },
    [](Other other) { HomeLandData::Instance().OnPreEnterHomeLand(other.playerId); },
    [](Other) { PartnerData::Instance().CSPartnerLeaderChange(); },
    [](Other) { PartnerData::Instance().CSPartnerKick(); },
};
// Catches a missing or surplus entry when compiling, but not two entries in the wrong order.
static_assert(std::size(actions) == static_cast<size_t>(FriendTabBtnType::Count));
}

void ActOnCard(int button, const UIPlayerInfoMenu& other) {
  // The null check covers the entry without an action.
  if (const auto act = At(actions, button)) act(other);
}
