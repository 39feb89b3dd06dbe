#include "features/social_zone/moods/SocialZoneHeadInfo.h"

#include "features/social_zone/SocialZoneTools.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableTextBlo.h"

static Class<SocialZoneHeadInfo> socialZoneHeadInfoEntry{"SocialZoneHeadInfo"};

void SocialZoneHeadInfo::Init(Callback<void()> onClickDelete, bool usingSignText) {
  onClickDeleteCallBack = std::move(onClickDelete);
  signText.SetActive(usingSignText);
  newMark.SetActive(false);
}

void SocialZoneHeadInfo::Reresh(const msg::HeadUserInfo& info, int64_t time, bool canDelete) {
  constexpr int longestSign = 15;
  SocialZoneTools::FillHeadUserInfo(info, *nameText, signText, headIcon, longestSign);
  timeText = ServerTimerTool::Java2CSTimeLocale(time).Text(T("TESSALY_DATE_TIME_FOTMAT"));
  deleteButton.SetActive(canDelete);
}
