/*
 * Holds the partner state and sends the partner requests, while closeness and mutual friendship
 * are read from FriendData's contacts.
 */
#include "features/friends/PartnerData.h"

#include "data/player/PlayerData.h"
#include "features/friends/FriendData.h"
#include "features/friends/gifts/FriendlyLevel.h"
#include "network/Talk.h"
#include "protocol/partner.h"

static const LoginDataEntry<PartnerData> partnerDataEntry;

void PartnerData::Reset() {
  canOpenPage = false;
  partnerLeaderId = clickMemberId = 0;
}

void PartnerData::CSEnterPartner() {
  NOT_BUILT("the page of partners, which the reply opens");
  Ask(msg::CSEnterPartner{});
}
// The target is clickMemberId, so it has to be set before this or the leader change below is
// called.
void PartnerData::CSPartnerKick() const { Ask(msg::CSPartnerKick{.kickPlayerId = clickMemberId}); }
void PartnerData::CSPartnerLeaderChange() const { Ask(msg::CSPartnerLeaderChange{.changePlayerId = clickMemberId}); }

// 0 means no partners, so a player id that is still 0 can't match it and pass for a leader.
bool PartnerData::IsLeader() const { return partnerLeaderId != 0 && partnerLeaderId == Me().playerId; }

bool PartnerData::IsBothFriend(int64_t playerId) {
  const Contacter* known = FriendData::GetContacter(playerId);
  return known && known->Friend->doubleFriend;
}

int PartnerData::GetCurSliderId(int64_t playerId) {
  const Contacter* known = FriendData::GetContacter(playerId);
  // Somebody who isn't among the contacts counts as degree 0.
  return FriendlyLevel::Of(known ? known->FriendlyDegree() : 0).id;
}
