/*
 * Fills a row with a player's head, name and shortened sign, and keeps their id so that a press on
 * the look button can open their zone.
 */
#include "features/social_zone/visits/SocialZonePersonItem.h"

#include "features/social_zone/SocialZoneManager.h"
#include "features/social_zone/SocialZoneTools.h"

static Class<SocialZonePersonItem> socialZonePersonItemEntry{"SocialZonePersonItem"};

void SocialZonePersonItem::RefreshData(const msg::Ref<msg::HeadUserInfo>& user) {
  constexpr int longestSign = 15;
  userId = user->userId;
  SocialZoneTools::FillHeadUserInfo(*user, *nameText, signText, headIcon, longestSign);
}

void SocialZonePersonItem::OnClickLook() { SocialZoneManager::Instance().OpenTessaly(userId); }
