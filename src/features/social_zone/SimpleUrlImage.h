#pragma once
#include "engine/widgets/Image.h"

class Texture;

// Shows a whole picture of the web, as adverts have them. It keeps what it showed until the next one is there.
class SimpleUrlImage : public Component {
 public:
  void SetImg(const std::string& url);  // "//host/picture.png" will do
  void SetLoadedTexture(const std::shared_ptr<const Texture>& tex);

  // So that it is there when it is needed. Nothing is called where there is no such picture.
  static void PreDownLoadImg(const std::string& url, Callback<void()> onFinish);

  void OnDestroy() override { SetImg(""); }

 private:
  Maybe<RawImage> img{this, "img"};  // else that of the same node
  std::string loadedUrl;
};
