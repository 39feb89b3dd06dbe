#pragma once
#include "data/LoginData.h"
#include "features/adverts/AdsInfoWrappers.h"

// The adverts: those that the server has sent, and a few that ship with the game.
class AdsDataManager : public LoginData {
 public:
  static AdsDataManager& Instance() { return Data<AdsDataManager>(); }
  void Listen() override;
  void Reset() override { adsInfos.clear(); }

  AdsList GetScrollAdsInfo() const;  // for the strip on the town page
  AdsList GetEnterAdsInfo() const;   // for the whole screen, after the login

  // What a press on an advert leads to.
  void OnCallback(const std::string& name, const std::string& arguments) const;

  static int64_t GetNowTime();
  static bool IsLeagalUrl(std::string_view url);  // it ends as pictures do
  static std::string GetDisplayText(std::string_view adsName);
  static std::string PeriodText(int64_t startTime, int64_t endTime, std::string_view between);

  std::vector<std::shared_ptr<OuterAdsInfoWrapper>> adsInfos;

 private:
  void SCAdvertisementSyncInfo(const msg::SCAdvertisementSyncInfo& sent);
  void AddThoseFor(int showType, AdsList& list) const;
};
