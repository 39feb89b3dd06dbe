/*
 * Fills the head of an entry in two steps: Init sets what stays the same for its owner, and Reresh
 * what changes with the entry.
 */
#include "features/social_zone/moods/SocialZoneHeadInfo.h"

#include "features/social_zone/SocialZoneTools.h"

static Class<SocialZoneHeadInfo> socialZoneHeadInfoEntry{"SocialZoneHeadInfo"};

void SocialZoneHeadInfo::Init(Callback<void()> onClickDelete, bool usingSignText) {
  onClickDeleteCallBack = std::move(onClickDelete);
  signText.SetActive(usingSignText);
  // The mark starts hidden, so SetNewState has to come after Init.
  newMark.SetActive(false);
}

void SocialZoneHeadInfo::Reresh(const msg::HeadUserInfo& info, int64_t time, bool canDelete) {
  constexpr int longestSign = 15;
  SocialZoneTools::FillHeadUserInfo(info, *nameText, signText, headIcon, longestSign);
  timeText = SocialZoneTools::TimeText(time);
  deleteButton.SetActive(canDelete);
}
