#pragma once
#include "assets/AssetReference.h"
#include "engine/widgets/Image.h"
#include "features/adverts/IAdsInforWrapper.h"
#include "features/social_zone/GENDisplayImg.h"
#include "ui/scrolling/AdsDragableItem.h"
#include "ui/scrolling/ScrollPannelExEx.h"

// One advert of the strip.
class AdsImg : public AdsDragableItem {
 public:
  void SetData(std::shared_ptr<IAdsInforWrapper> advert);
  void OnClick() override;

 private:
  Ui<GENDisplayImg> img{this, "img"};
  std::shared_ptr<IAdsInforWrapper> cache;
  std::shared_ptr<AssetReference> picture;  // there at once whenever the town page comes back
};

// The adverts on the town page, one after the other. They come and go by the clock.
class AdsScrollManager : public Component {
 public:
  void ProcessAdsData();

 private:
  void OnCreate() override;
  void OnEnable() override;

  Ui<ScrollPannelExEx> scroll{this, "scroll"};
  Cell<AdsImg> adsPrefeb{this, "adsPrefeb"};
  std::vector<Handle<AdsImg>> allImgCache;
};
