#include "features/social_zone/moods/SocialZoneMoodDetail.h"

#include "features/social_zone/page/SocialZonePage.h"

static Class<SocialZoneMoodDetail> socialZoneMoodDetailEntry{"SocialZoneMoodDetail"};

void SocialZoneMoodDetail::OnCreate() {
  On(CommonEvent::ON_TESSALY_RECV_BLOG_DELETE_BLOG, &SocialZoneMoodDetail::OnDeleted);
}

void SocialZoneMoodDetail::OnJoin() {
  Top().topBackButton->onClick.Add([this] {
    if (showing) OnClickBackButton();
  });
}

void SocialZoneMoodDetail::OnShow() {
  ZonePage().HideAllTopItems();
  Top().topTitleText = T("TESSALY_MOOD_DETAIL");
  Top().topTitleText.SetActive(true);
  Top().topBackButton.SetActive(true);
}

void SocialZoneMoodDetail::OnSelected() {
  if (lastChangeMsg.param.Is<msg::Ref<msg::Blog>>()) mood->RefreshData(lastChangeMsg.param.Get<msg::Ref<msg::Blog>>());
}

void SocialZoneMoodDetail::OnDeleted(int64_t moodId) {
  if (showing && mood->MoodId() == moodId) OnClickBackButton();
}

void SocialZoneMoodDetail::OnClickBackButton() {
  EventManager::TriggerEvent(CommonEvent::ON_TESSALY_TAB_CHANGE,
                             SocialZoneTabChangeMsg{lastChangeMsg.oriType, SocialZoneTabType::BlogDetail});
}
