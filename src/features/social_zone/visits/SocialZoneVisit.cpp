/*
 * Shows the visitors of the current zone page by page, in rows that lead to their own zones. Pages
 * are asked of the manager and come back through an event, as a bare list without a page count.
 */
#include "features/social_zone/visits/SocialZoneVisit.h"

#include "features/social_zone/Events.h"
#include "features/social_zone/page/SocialZonePage.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/social_zone/visits/SocialZonePersonItem.h"

static Class<SocialZoneVisit> socialZoneVisitEntry{"SocialZoneVisit"};

void SocialZoneVisit::OnCreate() {
  InitPageTab<SocialZonePersonItem, msg::HeadUserInfo>([](int page) {
    auto& zone = SocialZoneManager::Instance();
    zone.SendFootPrintGet(zone.curVisitUserId, page);
  });
  On(CommonEvent::ON_TESSALY_RECV_FOOT_PRINT_GET, &SocialZoneVisit::OnPage);
}

void SocialZoneVisit::OnShow() {
  Top().ShowTitle(T("TESSALY_RECENT_VISIT"), [] { LeadTo({SocialZoneTabType::Board}); });
}

// The next ones are there before the player has come to the end.
void SocialZoneVisit::OnScrolled(bool attachBottom) {
  ShowArrow(bottomArrow, *loopVerticalScrollRect, attachBottom);
  // A drag asks for the next page wherever the list stands, and reaching the bottom asks as well,
  // for when the list got there without a finger on it.
  if (attachBottom || loopVerticalScrollRect->IsDragging()) AskForNextPage();
}

void SocialZoneVisit::OnPage(const std::vector<msg::Ref<msg::HeadUserInfo>>& visitors) {
  SetMaxPage(untilEmpty);
  PushNewPage(visitors);
}
