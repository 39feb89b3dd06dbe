/*
 * Fills the advert strip of the town page. One method does the whole job: it runs on enabling, on
 * three events and every ten seconds, fetches the adverts that are due and hands a cell for each
 * to the scroll panel. Cells are kept and used again, so a change of the list only creates those
 * that are missing.
 */
#include "features/adverts/AdsScrollManager.h"

#include "data/Events.h"
#include "features/adverts/AdsDataManager.h"
#include "features/adverts/Events.h"
#include "features/town/TownWidget.h"
#include "framework/events/EventManager.h"

static Class<AdsImg> adsImgEntry{"AdsImg"};
static Class<AdsScrollManager> adsScrollManagerEntry{"AdsScrollManager"};
static const TownWidget townAdverts{TownWidgetPlace::Adverts, "restobundle/Pages/TownPage/AdsScrollManager"};

void AdsImg::SetData(std::shared_ptr<IAdsInforWrapper> advert) {
  cache = std::move(advert);
  // Built-in pictures are held by a reference as long as the cell shows them; web pictures have
  // none.
  picture = cache->NeedDownLoadImg()
                ? nullptr
                : std::make_shared<AssetReference>(std::string(FolderOf(TextureType::ADS)) + cache->GetPicUri());
  img->SetImg(*cache);
}

void AdsImg::OnClick() {
  const auto keptWhileItRuns = cache;  // it may open a page that closes this one
  if (cache) cache->CallBack();
}

void AdsScrollManager::OnCreate() {
  constexpr float endTime = 10;
  // A period can begin or end without any of the events in OnEnable.
  CallEvery(endTime, endTime, {this, &AdsScrollManager::ProcessAdsData});
}

void AdsScrollManager::OnEnable() {
  On(CommonEvent::ON_DailyActivityAds, &AdsScrollManager::ProcessAdsData);
  On(CommonEvent::ACTIVITY_GOTFIRSTRECHARGE, &AdsScrollManager::ProcessAdsData);
  On(CommonEvent::ON_MONTH_CARD_STATE_CHANGE, &AdsScrollManager::ProcessAdsData);
  // Catches up with what changed while the strip was disabled.
  ProcessAdsData();
}

void AdsScrollManager::ProcessAdsData() {
  const AdsList adverts = AdsDataManager::Instance().GetScrollAdsInfo();
  scroll.SetActive(!adverts.empty());
  while (allImgCache.size() < adverts.size()) {
    allImgCache.emplace_back(adsPrefeb.Copy(&scroll->Content().node))->RectTransform().Stretch();
  }
  BannerPanel::Items items;
  for (size_t i = 0; i < allImgCache.size(); ++i) {
    // With five cells and three adverts, cells 3 and 4 are hidden and stay out of items.
    allImgCache[i]->node.SetActive(i < adverts.size());
    if (i >= adverts.size()) continue;
    allImgCache[i]->SetData(adverts[i]);
    items.emplace_back(*allImgCache[i]);
  }
  scroll->InitItems(std::move(items));
}
