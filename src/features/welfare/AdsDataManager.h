#pragma once
#include "base/Log.h"
#include "features/welfare/IAdsInforWrapper.h"
#include "framework/core/Singleton_Plano.h"

// The adverts that the server has sent.
class AdsDataManager : public Singleton_Plano<AdsDataManager> {
 public:
  AdsList GetEnterAdsInfo() const {
    NOT_BUILT("hearing the adverts, and choosing those of the login");
    return adsInfos;
  }

  // What a press on an advert leads to.
  void OnCallback(const std::string& name, const std::string& arguments) const;

  AdsList adsInfos;
};
