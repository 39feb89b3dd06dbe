/*
 * Carries out what the two kinds of advert do behind their common interface. One from the server
 * checks level, period and address to tell whether it applies, and names its picture by a web
 * address; a built-in one loads its texture through GameEnterNoticeManager. Both pass a press on
 * to AdsDataManager::OnCallback.
 */
#include "features/adverts/AdsInfoWrappers.h"

#include "data/player/PlayerData.h"
#include "features/adverts/AdsDataManager.h"
#include "features/social_zone/SimpleUrlImage.h"
#include "framework/time/ServerTimerTool.h"
#include "startup/notices/GameEnterNoticeManager.h"

using enum msg::AdvertisementTypeEnum;

bool OuterAdsInfoWrapper::IsFor(int showType) const {
  const int64_t now = AdsDataManager::GetNowTime();
  // Both ends are exclusive: a period from 100 to 200 covers 101 to 199. The address check logs a
  // warning when it refuses, and standing last it does so only for adverts that are otherwise due.
  return info.showType == showType && Me().level >= info.requiredPlayerLevel && info.startTime < now &&
         now < info.endTime && AdsDataManager::IsLeagalUrl(info.url);
}

std::string OuterAdsInfoWrapper::GetDispalyTxt() const {
  return AdsDataManager::PeriodText(info.startTime, info.endTime, "-");
}

void OuterAdsInfoWrapper::CallBack() {
  if (info.type == ADVERTISEMENT_TYPE_NONE || info.pageName.empty()) return;
  const bool isWeb = info.type == ADVERTISEMENT_TYPE_WEB_PAGE;
  const auto& adverts = AdsDataManager::Instance();
  // For a web page, pageName is the argument and pageArgs is not used.
  if (isWeb) {
    adverts.OnCallback("URL", info.pageName);
  } else {
    adverts.OnCallback(info.pageName, info.pageArgs);
  }
}

void OuterAdsInfoWrapper::PreLoadData(Callback<void()> onFinish) {
  if (info.type != ADVERTISEMENT_TYPE_WEB_PAGE) SimpleUrlImage::PreDownLoadImg(info.url, std::move(onFinish));
}

std::string InnerAdsInfoWrapper::GetDispalyTxt() const { return AdsDataManager::GetDisplayText(adsName); }
void InnerAdsInfoWrapper::CallBack() { AdsDataManager::Instance().OnCallback(adsName, args); }
void InnerAdsInfoWrapper::PreLoadData(Callback<void()> onFinish) {
  GameEnterNoticeManager::Instance().PreLoadImg(textureName, std::move(onFinish));
}
void InnerAdsInfoWrapper::UnloadData() { GameEnterNoticeManager::Instance().UnloadImg(textureName); }
