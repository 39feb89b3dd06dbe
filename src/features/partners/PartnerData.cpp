/*
 * Keeps the player's partners, their message board and the open invitations in step with the
 * server, and tells the pages by events. Requests go out from the public methods, and answers and
 * pushes come in through the handlers set up in Listen. A full record replaces the partner fields
 * as a whole, while smaller messages either patch one field or ask for a new record through
 * Refresh. Invitations are a separate list with its own event, which also drives the button in
 * town.
 */
#include "features/partners/PartnerData.h"

#include "base/Find.h"
#include "data/player/PlayerData.h"
#include "features/friends/FriendData.h"
#include "features/friends/gifts/FriendlyLevel.h"
#include "features/partners/Events.h"
#include "features/partners/tasks/PartnerTaskNetwork.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/buttons/TownButton.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/effects/UIEffectResId.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

using namespace CommonEvent;

static const LoginDataEntry<PartnerData> partnerDataEntry;
static const TownAction partnerAction{"Partner", {.feature = "Partner"}, [] { PartnerData::Instance().Enter(); }};
// The button looks at the list again on ON_REFRESH_INVITE_PAGE, so whatever changes
// partnerInviteInfos must raise that event, or the button goes stale.
static const TownButton partnerMessageButton{TownPlace::Events,
                                             "partnerMessageBtn",
                                             "letter",
                                             "Invitation",
                                             {.leads = "PartnerMessage",
                                              .when = [] { return PartnerData::Instance().IsShowIcon(); },
                                              .changesWith = {ON_REFRESH_INVITE_PAGE},
                                              .before = "teamBossActivityBtn"}};

void PartnerData::Listen() {
  // Adds the reward to the player's own share alone. The shared level and experience are not
  // touched here, and no event is raised.
  On([this](const msg::SCGetPartnerTaskReward& reply) {
    if (const auto own = Find(partnerInfos, &msg::PartnerInfo::playerId, Me().playerId))
      own->playerPartnerExp = own->playerPartnerExp + reply.rewardTacit;
  });
  On([this](const msg::SCEnterPartner& record) { Enter(record); });
  On(&PartnerData::LeaveWord);
  On([this](const msg::SCPartnerLeave&) { Leave(); });
  On([this](const msg::SCPartnerLeaderChange& change) {
    partnerLeaderId = change.leaderPlayerId;
    EventManager::TriggerEvent(ON_REFRESH_PARTNER_INFO_PAGE);
  });
  // A kick message is not applied to the list; a fresh record is fetched instead.
  On([this](const msg::SCPartnerKick&) { Refresh(); });
  On([this](const msg::SCPartnerLeaveToOther&) { Refresh(); });

  On(&PartnerData::Invited);
  On([this](const msg::SCGetInvitePartner& reply) {
    partnerInviteInfos = reply.invite;
    EventManager::TriggerEvent(ON_REFRESH_INVITE_PAGE);
  });
  On([this](const msg::SCConfirmInvitePartner& reply) {
    // An id above 0 means that the answer has brought partners, and the effect plays. The id is
    // stored either way.
    isBePartner = reply.partnerId;
    if (isBePartner > 0) UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_BecomePartner);
  });
  On([this](const msg::SCConfirmInvitePartnerToOther& answer) {
    // Only a yes changes who belongs to the partners, so a refusal needs no new record.
    if (answer.confirmState == 1) Refresh();
  });
  On([](const msg::SCInvitePartnerToMyself&) { EventManager::TriggerEvent(PARTNER_INVITE_EFFECT_PLAY); });
  On(&PartnerData::ShowFriends);
}

// --- the partners

void PartnerData::Enter() {
  // Set before the request, so that the record it brings finds the permission to open the page.
  canOpenPage = true;
  CSEnterPartner();
}
void PartnerData::CSEnterPartner() { Ask(msg::CSEnterPartner{}); }

// Something has changed. An entry that was refused before must not open the page now.
void PartnerData::Refresh() {
  canOpenPage = false;
  CSEnterPartner();
}

void PartnerData::Enter(const msg::SCEnterPartner& record) {
  // The permission is used up here. Later records, such as those asked for by Refresh, update the
  // data without opening the page again.
  if (std::exchange(canOpenPage, false)) OpenPage("PartnerPage");
  partnerGroupId = record.partnerId;
  partnerLevel = record.partnerLev;
  partnerExp = record.partnerExp;
  partnerLeaderId = record.partnerLeader;
  wordInfos = record.wordInfos;
  partnerInfos = record.partnerInfos;
  // The task side holds its own copy of the level, which has to follow each record.
  PartnerTaskNetwork::Instance().taticLevel = partnerLevel;
  // Raised after all fields are set, so listeners never read half of an old record.
  EventManager::TriggerEvent(ON_REFRESH_PARTNER_INFO_PAGE);
  EventManager::TriggerEvent(PARTNER_BOTTOM_REFRESH_UN_EFFECT, partnerLevel, partnerExp);
}

// Keeps the board near its limit without a new record: with ten words there, the first and oldest
// goes before the new one is added at the end. A reply without a word changes nothing and raises
// no event.
void PartnerData::LeaveWord(const msg::SCPartnerLeaveMessage& reply) {
  constexpr size_t most = 10;
  if (!reply.wordInfo) return;
  if (wordInfos.size() >= most) wordInfos.erase(wordInfos.begin());
  wordInfos.push_back(reply.wordInfo);
  EventManager::TriggerEvent(ON_REFRESH_PARTNER_INFO_PAGE);
}

void PartnerData::Leave() {
  // Resets only the base part, which is the partners, their level and their board. Invitations,
  // the clicked member and canOpenPage live in PartnerState and survive.
  static_cast<PartnerInfoPageData&>(*this) = {};
  EventManager::TriggerEvent(LEAVE_PARTNER);
}

// This and the change of leader act on clickMemberId, so ClickMember has to be called first.
void PartnerData::CSPartnerKick() const { Ask(msg::CSPartnerKick{.kickPlayerId = clickMemberId}); }
void PartnerData::CSPartnerLeaderChange() const { Ask(msg::CSPartnerLeaderChange{.changePlayerId = clickMemberId}); }

// The test for 0 keeps an unset leader from matching a player id that is not set yet either.
bool PartnerData::IsLeader() const { return partnerLeaderId != 0 && partnerLeaderId == Me().playerId; }

// Null for a player who is not a partner. The pointer is for use at once, since the next record
// replaces the list.
const msg::PartnerInfo* PartnerData::MemberOf(int64_t playerId) const {
  return Find(partnerInfos, &msg::PartnerInfo::playerId, playerId).get();
}
int PartnerData::GetPlayerPartnerExp(int64_t playerId) const {
  const msg::PartnerInfo* member = MemberOf(playerId);
  return member ? int(member->playerPartnerExp) : 0;
}

// --- invitations

void PartnerData::CSGetInvitePartner() { Ask(msg::CSGetInvitePartner{}); }

// The id is remembered before the server has answered, so it tells who was asked, not who
// accepted.
void PartnerData::BecomePartner(int64_t playerId) {
  invitedPlayerId = playerId;
  Tell(msg::CSInvitePartner{.invitedPlayerId = playerId});
}

void PartnerData::Invited(const msg::SCInvitePartner& push) {
  // Put in front to keep the newest first. A repeated invitation is not added, though the event is
  // still raised.
  if (push.invite && IsHaveInviteInfo(*push.invite)) partnerInviteInfos.insert(partnerInviteInfos.begin(), push.invite);
  EventManager::TriggerEvent(ON_REFRESH_INVITE_PAGE);
}

// True when no waiting invitation joins the same two players in the same roles, which is when
// Invited may add it. The invitation's own id plays no part in this.
bool PartnerData::IsHaveInviteInfo(const msg::PartnerInviteInfo& invite) const {
  return !Find(partnerInviteInfos, &msg::PartnerInviteInfo::invitedPlayerId, invite.invitedPlayerId,
               &msg::PartnerInviteInfo::invitePlayerId, invite.invitePlayerId);
}

// Removes the invitation at once, without waiting for the server's reply. Accepting the last one
// raises ON_JOIN_PARTNER_TEAM here and again in DealInviteInfos.
void PartnerData::CSConfirmInvitePartner(int64_t inviteId, int result) {
  Tell(msg::CSConfirmInvitePartner{.id = inviteId, .confirmState = result});
  if (result == 1) EventManager::TriggerEvent(ON_JOIN_PARTNER_TEAM);
  DealInviteInfos(inviteId);
}

void PartnerData::DealInviteInfos(int64_t inviteId) {
  std::erase_if(partnerInviteInfos, [&](const auto& invite) { return invite->id == inviteId; });
  EventManager::TriggerEvent(ON_REFRESH_INVITE_PAGE);
  // An empty list raises the event after a refusal too, so it is no proof that the player has
  // joined.
  if (partnerInviteInfos.empty()) EventManager::TriggerEvent(ON_JOIN_PARTNER_TEAM);
}

void PartnerData::ShowFriends(const msg::SCGetFriendPartner& reply) {
  // The full answer is stored first and then filtered in place, so partnerFriendInfos holds just
  // those who can be invited.
  partnerFriendInfos = reply.infos;
  // With nobody left to invite, a tip takes the place of the page.
  if (!GetCorrectFriendsList()) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("CantInvitePartner");
  OpenPage("ParnterFriendListPage");
  EventManager::TriggerEvent(PARTNER_INVITE_PAGE_REFRESH);
}

// Two who lead partners of their own cannot join each other.
bool PartnerData::GetCorrectFriendsList() {
  std::erase_if(partnerFriendInfos, [this](const auto& other) {
    // Also drops friends who are offline and those who are partners already.
    return (IsLeader() && other->isLeader >= 1) || !other->onlineState || IsPartner(other->playerId);
  });
  return !partnerFriendInfos.empty();
}

// --- friends

bool PartnerData::IsBothFriend(int64_t playerId) {
  const Contacter* known = FriendData::GetContacter(playerId);
  // Someone who is not among the contacts counts as no friend.
  return known && known->Friend->doubleFriend;
}

int PartnerData::GetCurSliderId(int64_t playerId) {
  const Contacter* known = FriendData::GetContacter(playerId);
  // A stranger is rated with degree 0, so there is always a level to return.
  return FriendlyLevel::Of(known ? known->FriendlyDegree() : 0).id;
}
