/*
 * Lists the invitations that the player has received and passes each answer to PartnerData.
 * Answering does not remove the row here; the list is read again from PartnerData when the refresh
 * event comes, and joining a team closes the page.
 */
#include "features/partners/invitations/PartnerInviteMessagePage.h"

#include "data/common/ChatMarkup.h"
#include "features/friends/FriendData.h"
#include "features/partners/Events.h"
#include "features/partners/PartnerData.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<PartnerInviteMessagePage> partnerInviteMessagePageEntry{"PartnerInviteMessagePage", PopUp};
static Class<InviteItem> inviteItemEntry{"InviteItem"};

void InviteItem::SetData(const msg::PartnerInviteInfo& inviteInfo) {
  inviteId = inviteInfo.id;
  inviteName = ChatMarkup::OfName(inviteInfo.invitePlayerName);
  const Contacter* known = FriendData::GetContacter(inviteInfo.invitePlayerId);
  // An inviter whom FriendData does not know gets the "player" picture and a blank level and
  // power. The name comes with the invitation itself, so it needs no Contacter.
  ShowFace(*HeadIcon, known ? std::string_view(known->Friend->playerIcon) : "player");
  LevelText = known ? T("numberLv", int(known->Friend->playerLevel)) : "";
  invitePower = known ? text::Of(int64_t{known->Friend->fightPower}) : "";
}

// The second argument is the answer: 1 accepts, 0 declines.
void InviteItem::OnClickYes() { PartnerData::Instance().CSConfirmInvitePartner(inviteId, 1); }
void InviteItem::OnClickNo() { PartnerData::Instance().CSConfirmInvitePartner(inviteId, 0); }

void PartnerInviteMessagePage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_REFRESH_INVITE_PAGE, &PartnerInviteMessagePage::RefreshPage);
  On(CommonEvent::ON_JOIN_PARTNER_TEAM, &PartnerInviteMessagePage::Close);
  RefreshPage();
}

void PartnerInviteMessagePage::RefreshPage() {
  inviteItem.Show(PartnerData::Instance().partnerInviteInfos,
                  [](InviteItem& row, const auto& invite) { row.SetData(*invite); });
}
