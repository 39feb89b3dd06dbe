/*
 * Shows the followed players page by page. The tab asks the manager for a page, and the answer
 * arrives as an event that OnPage turns into rows.
 */
#include "features/social_zone/visits/SocialZoneFollow.h"

#include "features/social_zone/Events.h"
#include "features/social_zone/page/SocialZonePage.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/social_zone/visits/SocialZonePersonItem.h"

static Class<SocialZoneFollow> socialZoneFollowEntry{"SocialZoneFollow"};

void SocialZoneFollow::OnCreate() {
  InitPageTab<SocialZonePersonItem, msg::HeadUserInfo>(
      [](int page) { SocialZoneManager::Instance().SendRelationGet(page); });
  On(CommonEvent::ON_TESSALY_RECV_RELATION_GET, &SocialZoneFollow::OnPage);
}

void SocialZoneFollow::OnShow() {
  Top().ShowTitle(T("TESSALY_FOLLOW_LIST"), [] { LeadTo({SocialZoneTabType::Zone}); });
}

void SocialZoneFollow::OnPage(const msg::Ref<msg::SCRelationGet>& page) {
  // The answer carries its own page count, taken over before its rows are added.
  SetMaxPage(page->maxPageSize);
  PushNewPage(page->infoList);
}
