/*
 * Shows, page by page, the flowers given to the owner of the visited zone. The tab asks the
 * manager for a page by number, and the answer returns as an event that OnPage adds to the list.
 */
#include "features/social_zone/visits/SocialZoneFlower.h"

#include "features/social_zone/Events.h"
#include "features/social_zone/page/SocialZonePage.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/social_zone/visits/SocialZoneFlowerItem.h"

static Class<SocialZoneFlower> socialZoneFlowerEntry{"SocialZoneFlower"};

void SocialZoneFlower::OnCreate() {
  InitPageTab<SocialZoneFlowerItem, msg::FlowerHistory>([](int page) {
    auto& zone = SocialZoneManager::Instance();
    zone.SendFlowerInfoGet(zone.curVisitUserId, page);
  });
  On(CommonEvent::ON_TESSALY_FLOWER_HISTORY, &SocialZoneFlower::OnPage);
}

void SocialZoneFlower::OnShow() {
  Top().ShowTitle(T("TESSALY_FLOWER_DETAIL"), [] { LeadTo({SocialZoneTabType::Board}); });
}

void SocialZoneFlower::OnPage(const std::vector<msg::Ref<msg::FlowerHistory>>& senders) {
  // The answer is a bare list with no page count to read.
  SetMaxPage(untilEmpty);
  PushNewPage(senders);
}
