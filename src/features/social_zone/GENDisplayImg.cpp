#include "features/social_zone/GENDisplayImg.h"

#include "features/adverts/IAdsInforWrapper.h"
#include "ui/pictures/ShowPicture.h"

static Class<GENDisplayImg> gENDisplayImgEntry{"GENDisplayImg"};

void GENDisplayImg::SetImg(const IAdsInforWrapper& info) {
  const bool isOnTheWeb = info.NeedDownLoadImg();
  urlImg.SetActive(isOnTheWeb);  // which may still have the picture of an earlier advert
  rawImg.SetActive(!isOnTheWeb);
  if (isOnTheWeb) return urlImg->SetImg(info.GetPicUri());
  ShowPicture(*rawImg, TextureType::ADS, info.GetPicUri());
}
