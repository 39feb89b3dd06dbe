#include "features/social_zone/board/SocialZoneBoardItem.h"

#include "features/social_zone/SocialZoneManager.h"

static Class<SocialZoneBoardItem> socialZoneBoardItemEntry{"SocialZoneBoardItem"};

void SocialZoneBoardItem::RefreshData(const msg::Ref<msg::BoardMessage>& message, bool isNew) {
  boardButton.SetActive(true);
  uiLoadMore.SetActive(false);
  board->RefreshData(message);
  board->SetNewState(isNew);
}

void SocialZoneBoardItem::RefreshLoadMore(bool loadMoreOrEnd) {
  boardButton.SetActive(false);
  uiLoadMore.SetActive(true);
  uiLoadMore->SetLoadMoreOrEnd(loadMoreOrEnd);
}

void SocialZoneBoardItem::OnClickBoard() { SocialZoneManager::Instance().OpenBoardDetail(board->MessageId()); }
