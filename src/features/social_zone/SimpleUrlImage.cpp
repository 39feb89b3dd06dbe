#include "features/social_zone/SimpleUrlImage.h"

#include "features/social_zone/pictures/UrlTextureLoader.h"
#include "ui/kit/FittedPicture.h"

static Class<SimpleUrlImage> simpleUrlImageEntry{"SimpleUrlImage"};

static std::string WithScheme(const std::string& url) {
  return url.empty() || url.starts_with("http") ? url : "http:" + url;
}

void SimpleUrlImage::SetImg(const std::string& url) {
  const std::string before = std::exchange(loadedUrl, WithScheme(url));
  if (before == loadedUrl) return;
  if (!loadedUrl.empty())
    UrlTextureLoader::Instance().LoadTexture(loadedUrl, this, {this, &SimpleUrlImage::SetLoadedTexture});
  if (auto* loader = UrlTextureLoader::IfThere(); loader && !before.empty()) loader->UnloadTexture(before, this);
}

void SimpleUrlImage::SetLoadedTexture(const std::shared_ptr<const Texture>& tex) {
  if (!tex) return;
  RawImage* shown = img ? img.Get() : node.Get<RawImage>();
  if (!shown) shown = &node.Add<FittedPicture>();
  shown->SetTexture(tex);
  shown->SetEnabled(true);
}

void SimpleUrlImage::PreDownLoadImg(const std::string& url, Callback<void()> onFinish) {
  const std::string address = WithScheme(url);
  if (!address.contains('/')) return;
  auto& loader = UrlTextureLoader::Instance();
  loader.LoadTexture(address, &loader, [address, onFinish](const std::shared_ptr<const Texture>& texture) {
    UrlTextureLoader::Instance().UnloadTexture(address, &UrlTextureLoader::Instance());
    if (texture) onFinish();
  });
}
