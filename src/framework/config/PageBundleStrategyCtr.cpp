#include "framework/config/PageBundleStrategyCtr.h"

#include "assets/AssetManager.h"

void PageBundleStrategyCtr::InitPageBundleStrategy() {
  constexpr int priority = 999;
  AssetManager::Instance().LoadAsset("Page/TownPage", priority);
}

void PageBundleStrategyCtr::UnLoadBundle(const std::string& pageName, bool cacheUI) {
  if (!cacheUI) AssetManager::Instance().UnloadAsset("Page/" + pageName);
}

template ClassInfo& ClassInfo::Of<PageBundleStrategyCtr>();
