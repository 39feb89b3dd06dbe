#pragma once
#include "features/social_zone/board/SocialZoneBoardMessage.h"
#include "features/social_zone/moods/SocialZoneMainItem.h"

// A row of a board: a message, or the end of the list.
class SocialZoneBoardItem : public Component {
 public:
  void RefreshData(const msg::Ref<msg::BoardMessage>& message, bool isNew);
  void RefreshLoadMore(bool loadMoreOrEnd);

 private:
  void OnClickBoard();

  Ui<Button> boardButton{this, "boardButton", &SocialZoneBoardItem::OnClickBoard};
  Ui<SocialZoneBoardMessage> board{this, "Board"};
  Ui<SocialZoneLoadMore> uiLoadMore{this, "UITessalyLoadMore"};
};
