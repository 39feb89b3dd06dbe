#pragma once
#include "features/social_zone/moods/SocialZoneMoodItem.h"

// The end of a list of moods: more of them, after a press.
class SocialZoneLoadMore : public Component {
 public:
  void SetLoadMoreOrEnd(bool hasMore) { loadMoreButton.SetActive(hasMore); }

 private:
  void OnClickLoadMore();
  Ui<Button> loadMoreButton{this, "loadMoreButton", &SocialZoneLoadMore::OnClickLoadMore};
};

// A row of a list of moods.
class SocialZoneMainItem : public Component {
 public:
  void RefreshData(const msg::Ref<msg::Blog>& mood);
  void RefreshLoadMore(bool loadMoreOrEnd);

 private:
  void OnPress();

  Ui<Button> clickButton{this, "clickButton", &SocialZoneMainItem::OnPress};
  Ui<SocialZoneMoodItem> uiMood{this, "UITessalyMood"};
  Ui<SocialZoneLoadMore> uiLoadMore{this, "UITessalyLoadMore"};
};
