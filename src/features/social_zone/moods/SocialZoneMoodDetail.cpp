/*
 * Shows the mood handed over in lastChangeMsg and leads back to the tab the player came from, on a
 * press or when that mood is deleted.
 */
#include "features/social_zone/moods/SocialZoneMoodDetail.h"

#include "features/social_zone/Events.h"
#include "features/social_zone/page/SocialZonePage.h"

static Class<SocialZoneMoodDetail> socialZoneMoodDetailEntry{"SocialZoneMoodDetail"};

void SocialZoneMoodDetail::OnCreate() {
  On(CommonEvent::ON_TESSALY_RECV_BLOG_DELETE_BLOG, &SocialZoneMoodDetail::OnDeleted);
}

void SocialZoneMoodDetail::OnShow() {
  Top().ShowTitle(T("TESSALY_MOOD_DETAIL"), {this, &SocialZoneMoodDetail::OnClickBackButton});
}

void SocialZoneMoodDetail::OnSelected() {
  if (!lastChangeMsg.param.Is<msg::Ref<msg::Blog>>()) return;
  mood->RefreshData(lastChangeMsg.param.Get<msg::Ref<msg::Blog>>());
  scrollView->SetPosition(Axis::Vertical, 1);
}

void SocialZoneMoodDetail::OnDeleted(int64_t moodId) {
  // Deletions are heard while the tab is hidden too. Without showing, deleting the same mood in a
  // list would move the player to another tab.
  if (showing && mood->MoodId() == moodId) OnClickBackButton();
}

// Naming BlogDetail as the origin is what makes SocialZoneMain keep its list.
void SocialZoneMoodDetail::OnClickBackButton() { LeadTo({lastChangeMsg.oriType, SocialZoneTabType::BlogDetail}); }
