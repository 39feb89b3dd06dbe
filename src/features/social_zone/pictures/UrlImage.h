#pragma once
#include "engine/widgets/Image.h"
#include "features/social_zone/pictures/UrlTextureLoader.h"

// Shows the middle square of a picture of the web, whatever its shape.
class UrlPicture : public Component {
 public:
  const std::string& Url() const { return url; }
  void SetImageUrl(const std::string& newUrl);
  void SetMain(const std::string& newUrl) { SetImageUrl(newUrl); }
  virtual void Show(const std::shared_ptr<const Texture>& texture) = 0;  // none: nothing

  void OnStart() override;
  void OnDestroy() override { Unload(); }

 private:
  void OnLoadFinish(const std::shared_ptr<const Texture>& texture) { Show(texture); }
  void Unload();

  Setting<std::string> url{this, "url"};  // a template may name it
  std::string loadedUrl;
};

// In the image, or the raw image, of the same node.
class UrlImage : public UrlPicture {
 public:
  void Show(const std::shared_ptr<const Texture>& texture) override;
};
class UrlRawImage : public UrlPicture {
 public:
  void Show(const std::shared_ptr<const Texture>& texture) override;
};
