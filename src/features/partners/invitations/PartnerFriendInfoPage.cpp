/*
 * Shows the friends who can be invited and sends the invitations through PartnerData. A click
 * arrives as an event with the player's id, which is kept in friendId so that the later effect
 * event, which carries no id, can find the row.
 */
#include "features/partners/invitations/PartnerFriendInfoPage.h"

#include "base/Numbers.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "features/partners/Events.h"
#include "features/partners/PartnerData.h"

static PageClass<PartnerFriendInfoPage> parnterFriendListPageEntry{"ParnterFriendListPage", PopUp};

// Whoever answers opens the page.
void PartnerFriendInfoPage::Sample() { Ask(msg::CSGetFriendPartner{}); }

void PartnerFriendInfoPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_CLICK_INVITE_BTN, &PartnerFriendInfoPage::ClickInviteBtn);
  On(CommonEvent::PARTNER_INVITE_PAGE_REFRESH, &PartnerFriendInfoPage::RefreshPage);
  On(CommonEvent::PARTNER_INVITE_EFFECT_PLAY, &PartnerFriendInfoPage::PlayEffect);
  RefreshPage();
}

// The closest come first, and among equals those who have no partners yet.
void PartnerFriendInfoPage::RefreshPage() {
  // This is a copy, so sorting it leaves the order in PartnerData alone.
  auto friends = PartnerData::Instance().partnerFriendInfos;
  SortBy(friends, [](const auto& info) {
    const Contacter* known = FriendData::GetContacter(info->playerId);
    // The degree is negated to put the highest first: 50 and 20 become -50 and -20. A friend
    // without a Contacter counts as degree 0.
    return std::pair(known ? -known->FriendlyDegree() : 0, int64_t{info->partnerId});
  });
  friendItem.Show(friends, [](FriendItem& row, const auto& info) { row.SetData(*info); });
}

void PartnerFriendInfoPage::ClickInviteBtn(int64_t playerId) {
  friendId = playerId;
  PartnerData::Instance().BecomePartner(playerId);
}

void PartnerFriendInfoPage::PlayEffect() {
  for (const auto& row : friendItem.Shown()) {
    if (row->playerId == friendId) return void(Run(row->PlayEff()));
  }
}
