#include "features/social_zone/GENDisplayImg.h"

#include "features/adverts/IAdsInforWrapper.h"

static Class<GENDisplayImg> gENDisplayImgEntry{"GENDisplayImg"};

void GENDisplayImg::SetImg(const IAdsInforWrapper& info) {
  if (info.NeedDownLoadImg()) return urlImg->SetImg(info.GetPicUri());
  rawImg->SetTextureType(TextureType::ADS);
  rawImg = info.GetPicUri();
}
