#include "features/social_zone/board/SocialZoneMessage.h"

#include "features/social_zone/board/SocialZoneMessageItem.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/page/SocialZonePage.h"
#include "features/social_zone/SocialZoneManager.h"

static Class<SocialZoneMessage> socialZoneMessageEntry{"SocialZoneMessage"};

void SocialZoneMessage::OnCreate() {
  InitPageTab<SocialZoneMessageItem, msg::HistoryMessage>({this, &SocialZoneMessage::LoadPage});
  On(CommonEvent::ON_TESSALY_RECV_HISTORY_RECENTLY, &SocialZoneMessage::OnRecent);
  On(CommonEvent::ON_TESSALY_RECV_HISTORY_GET_HISTORYS, &SocialZoneMessage::OnPage);
}

void SocialZoneMessage::OnShow() {
  Top().ShowTitle(T("TESSALY_MESSAGE_HISTORY"), [] { LeadTo({SocialZoneTabType::Zone}); });
}

// Without a wish, as after a look at one of them, the list stays.
void SocialZoneMessage::OnSelected() {
  if (!lastChangeMsg.param.Is<ShowType>()) return;
  curShowType = lastChangeMsg.param.Get<ShowType>();
  ResetPage();
}

void SocialZoneMessage::LoadPage(int page) {
  auto& zone = SocialZoneManager::Instance();
  if (curShowType == ShowType::Get) {
    zone.SendHistoryGetHistorys(page);
  } else {
    zone.SendHistoryRecently();
  }
}

void SocialZoneMessage::OnRecent(const std::vector<msg::Ref<msg::HistoryMessage>>& all) {
  if (curShowType == ShowType::Recent) PushNewPage(all);
}

void SocialZoneMessage::OnPage(const msg::Ref<msg::SCGetHistorys>& page) {
  if (curShowType != ShowType::Get) return;
  SetMaxPage(page->maxPage);
  PushNewPage(page->historys);
}
