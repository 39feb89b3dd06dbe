#pragma once
#include "features/social_zone/SimpleUrlImage.h"
#include "ui/pictures/TextureKit.h"

class IAdsInforWrapper;

// Shows the picture of an advert, wherever that comes from.
class GENDisplayImg : public Component {
 public:
  void SetImg(const IAdsInforWrapper& info);

 private:
  Ui<TextureKit> rawImg{this, "rawImg"};
  Ui<SimpleUrlImage> urlImg{this, "urlImg"};
};
