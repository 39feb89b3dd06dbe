/*
 * Shows one partner's face, name, closeness and presence, and keeps the record so that a later
 * press can tell PartnerData who was pressed and ask the server for that player's details.
 */
#include "features/friends/rows/MemberInfoItem.h"

#include "common/Requests.h"
#include "data/common/ChatMarkup.h"
#include "features/friends/rows/LastSeen.h"
#include "features/partners/PartnerData.h"
#include "ui/pictures/ShowPicture.h"

static Class<MemberInfoItem> memberInfoItemEntry{"MemberInfoItem"};

void MemberInfoItem::SetData(const msg::Ref<msg::PartnerInfo>& partner) {
  partnerInfo = partner;
  const bool isOnline = partner->state >= 1;
  ShowFace(*headIcon, partner->icon);
  headIcon->Picture()->SetColor(isOnline ? Color::white : Color(0.45f, 0.45f, 0.45f, 1));
  // The leader is known by id from PartnerData, not from the partner's own record, so a change of
  // leader shows only when the row is filled again.
  leaderIcon.SetActive(PartnerData::Instance().partnerLeaderId == partner->playerId);
  memberName = ChatMarkup::OfName(partner->nickName);
  privity = int(partner->playerPartnerExp);
  onLine.SetActive(isOnline);
  offLine.SetActive(!isOnline);
  // The text is set for those online too, but its node is hidden for them just above.
  offLine = LastSeen(partner->lastLoginTime);
}

void MemberInfoItem::OnClickMember() {
  // A press before the first SetData has no partner to act on and does nothing.
  if (!partnerInfo) return;
  PartnerData::Instance().ClickMember(partnerInfo->playerId);
  CommonMethod::SendOtherPlayerInfoMsg(partnerInfo->serverId, partnerInfo->playerId,
                                       {.tabType = FriendTabOpenType::ClickPartnerMember});
}
