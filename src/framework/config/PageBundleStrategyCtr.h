#pragma once
#include "framework/core/Singleton_Enjin.h"

// Which pages stay in memory while they are closed.
class PageBundleStrategyCtr : public Singleton_Enjin<PageBundleStrategyCtr> {
 public:
  void InitPageBundleStrategy();                                 // the town's page is loaded ahead, and stays
  void UnLoadBundle(const std::string& pageName, bool cacheUI);  // unless `cacheUI`
};
extern template ClassInfo& ClassInfo::Of<PageBundleStrategyCtr>();
