/*
 * Fills the row of a friend who can be invited to be a partner, and hands a press of the button on
 * as an event carrying the player's id; the row itself sends no request.
 */
#include "features/friends/rows/FriendItem.h"

#include "data/common/ChatMarkup.h"
#include "data/common/Qualities.h"
#include "features/friends/Events.h"
#include "features/partners/PartnerData.h"
#include "framework/events/EventManager.h"

static Class<FriendItem> friendItemEntry{"FriendItem"};

void FriendItem::SetData(const msg::FriendPartnerInfo& info) {
  playerId = info.playerId;
  friendIcon->SetData(std::string(info.playerIcon), TextureType::HERO2D,
                      std::string(CommonMethod::GetFrameNameByItemQuality(5)),
                      fmt::format("{}", int(info.playerLevel)));
  friendName = ChatMarkup::OfName(info.playerName);
  leader.SetActive(info.isLeader >= 1);
  member.SetActive(info.isLeader < 1);
  // Hearts light from the first up to the slider id: an id of 3 shows hearts 0, 1 and 2 and hides
  // the last two.
  for (int i = 0; Node * heart : heartList) heart->SetActive(i++ < PartnerData::GetCurSliderId(playerId));
  getEff.SetActive(false);
  invitePartner.SetActive(true);
}

void FriendItem::ClickInviteBtn() { EventManager::TriggerEvent(CommonEvent::ON_CLICK_INVITE_BTN, playerId); }

// SetData undoes this swap, so a row that is filled anew offers the button again.
Routine FriendItem::PlayEff() {
  invitePartner.SetActive(false);
  getEff.SetActive(true);
  co_await Seconds(0.5f);
}
