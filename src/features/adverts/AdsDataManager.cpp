/*
 * Keeps the adverts that the server sent and works out which of them to show. Each sync message
 * replaces the whole set and then fires ON_DailyActivityAds, on which the strip asks for its list
 * again. The lists are built anew on each call, because level, time and month card decide what
 * belongs in them. Static helpers serve the adverts themselves with the time, an address check and
 * the text of a period.
 */
#include "features/adverts/AdsDataManager.h"

#include "data/player/PlayerData.h"
#include "features/adverts/Events.h"
#include "features/festivals/carnival/CarnivalActData.h"
#include "framework/config/GameConfig.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"

using enum msg::AdvertisementShowTypeEnum;

static const LoginDataEntry<AdsDataManager> adsDataManagerEntry;

void AdsDataManager::Listen() { On(&AdsDataManager::SCAdvertisementSyncInfo); }

void AdsDataManager::SCAdvertisementSyncInfo(const msg::SCAdvertisementSyncInfo& sent) {
  // The message holds the full set, so an advert that is missing from it disappears.
  adsInfos.clear();
  for (const auto& info : sent.infos) adsInfos.push_back(std::make_shared<OuterAdsInfoWrapper>(*info));
  // Fired after the list is filled, because listeners read it at once.
  EventManager::TriggerEvent(CommonEvent::ON_DailyActivityAds);
}

void AdsDataManager::AddThoseFor(int showType, AdsList& list) const {
  for (const auto& advert : adsInfos) {
    if (advert->IsFor(showType)) list.push_back(advert);
  }
}

AdsList AdsDataManager::GetScrollAdsInfo() const {
  AdsList list;
  // With this tag set, even the built-in adverts are left out.
  if (GameConfig::AuditTag == 1) return list;
  // Offered only while no month card is active, so the strip has to be rebuilt when that changes.
  if (!Me().isActiveMonthCard) {
    list.push_back(std::make_shared<InnerAdsInfoWrapper>("UI_icon_zhujiemian_guanggao8", "TradePermitPage"));
  }
  list.push_back(std::make_shared<InnerAdsInfoWrapper>("UI_icon_zhujiemian_guanggao13", "RechargeWelfare"));
  // The server's adverts come after the built-in ones, and the strip keeps this order.
  AddThoseFor(ADVERTISEMENT_SHOW_TYPE_RESIDENT, list);
  return list;
}

AdsList AdsDataManager::GetEnterAdsInfo() const {
  AdsList list;
  AddThoseFor(ADVERTISEMENT_SHOW_TYPE_LOGIN, list);
  return list;
}

int64_t AdsDataManager::GetNowTime() { return ServerTimerTool::CurrentUTCJavaTime(); }

bool AdsDataManager::IsLeagalUrl(std::string_view url) {
  const auto endsWith = [url](std::string_view kind) { return url.find(kind) == url.size() - kind.size(); };
  if (url.size() > 3 && (endsWith("png") || endsWith("jpg"))) return true;
  if (url.empty()) {
    Log::Warning("Url is NULL or Empty");
  } else {
    Log::Warning("Url Error2:{}", url);
  }
  return false;
}

std::string AdsDataManager::PeriodText(int64_t startTime, int64_t endTime, std::string_view between) {
  static const int64_t latest = Date(9999, 12, 31).Unix();  // some run for ever
  const auto format = [](int64_t time, const char* key) {
    return ServerTimerTool::Java2CSTimeLocale(std::min(time, latest)).Text(T(key));
  };
  // Start and end take their formats from different text keys; the separator goes in unchanged.
  return fmt::format("{}{}{}", format(startTime, "CarnivalActTime01"), between, format(endTime, "CarnivalActTime02"));
}

std::string AdsDataManager::GetDisplayText(std::string_view adsName) {
  const auto& carnival = Data<CarnivalActData>();
  // Only this name has a period to show; others get an empty text.
  return adsName == "CarnivalAct" ? PeriodText(carnival.startTime, carnival.endtime, " - ") : "";
}
