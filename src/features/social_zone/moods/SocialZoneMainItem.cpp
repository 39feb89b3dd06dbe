/*
 * Lets one row of a list be either a mood or the end of the list, and passes presses on as a
 * request or an event. Each Refresh method switches both parts, so a row can be used again for the
 * other kind.
 */
#include "features/social_zone/moods/SocialZoneMainItem.h"

#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneManager.h"
#include "framework/events/EventManager.h"

static Class<SocialZoneLoadMore> socialZoneLoadMoreEntry{"SocialZoneLoadMore"};
static Class<SocialZoneMainItem> socialZoneMainItemEntry{"SocialZoneMainItem"};

void SocialZoneLoadMore::OnClickLoadMore() { EventManager::TriggerEvent(CommonEvent::ON_TESSALY_LIST_LOAD_MORE_CLICK); }

void SocialZoneMainItem::RefreshData(const msg::Ref<msg::Blog>& mood) {
  clickButton.SetActive(true);
  uiLoadMore.SetActive(false);
  uiMood->RefreshData(mood);
}

void SocialZoneMainItem::RefreshLoadMore(bool loadMoreOrEnd) {
  clickButton.SetActive(false);
  uiLoadMore.SetActive(true);
  uiLoadMore->SetLoadMoreOrEnd(loadMoreOrEnd);
}

// The id is read at the press, so a row that was filled again asks for the mood it holds now.
void SocialZoneMainItem::OnPress() { SocialZoneManager::Instance().SendBlogGetOneBlog(uiMood->MoodId()); }
