#include "features/social_zone/board/SocialZoneBoardDetail.h"

#include "features/social_zone/Events.h"
#include "features/social_zone/page/SocialZonePage.h"

static Class<SocialZoneBoardDetail> socialZoneBoardDetailEntry{"SocialZoneBoardDetail"};

void SocialZoneBoardDetail::OnCreate() {
  On(CommonEvent::ON_TESSALY_RECV_BOARD_DELETE_MESSAGE, &SocialZoneBoardDetail::OnDeleted);
  On(CommonEvent::ON_TESSALY_RECV_BOARD_GET_ONE_MESSAGE, &SocialZoneBoardDetail::OnFetched);
}

void SocialZoneBoardDetail::OnShow() {
  Top().ShowTitle(T("TESSALY_BOARD_DETAIL"), {this, &SocialZoneBoardDetail::OnClickBackButton});
}

void SocialZoneBoardDetail::OnSelected() {
  using Message = msg::Ref<msg::BoardMessage>;
  if (!lastChangeMsg.param.Is<Message>()) return;
  board->RefreshData(lastChangeMsg.param.Get<Message>());
  scrollView->SetPosition(Axis::Vertical, 1);
}

void SocialZoneBoardDetail::OnFetched(const msg::Ref<msg::BoardMessage>& message) {
  if (showing && !message) OnClickBackButton();
}

void SocialZoneBoardDetail::OnDeleted(int64_t messageId) {
  if (showing && board->MessageId() == messageId) OnClickBackButton();
}

void SocialZoneBoardDetail::OnClickBackButton() { LeadTo({lastChangeMsg.oriType, SocialZoneTabType::BoardDetail}); }
