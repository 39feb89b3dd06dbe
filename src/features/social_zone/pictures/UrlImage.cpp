/*
 * Connects a UI node to the shared texture loader. SetImageUrl gives back the old address before
 * it asks for the new one, so a component holds at most one reference, and the answer arrives in
 * Show, which the two subclasses implement for a sprite and for a raw image.
 */
#include "features/social_zone/pictures/UrlImage.h"

#include "ui/kit/FittedPicture.h"

static Class<UrlImage> urlImageEntry{"UrlImage"};
static Class<UrlRawImage> urlRawImageEntry{"UrlRawImage"};

void UrlPicture::SetImageUrl(const std::string& newUrl) {
  if (newUrl == loadedUrl) return;
  if (!loadedUrl.empty()) Show(nullptr);
  Unload();
  loadedUrl = newUrl;
  if (!loadedUrl.empty()) UrlTextureLoader::Instance().LoadTexture(loadedUrl, this, {this, &UrlPicture::OnLoadFinish});
}

void UrlPicture::Unload() {
  auto* loader = UrlTextureLoader::IfThere();
  if (const std::string old = std::exchange(loadedUrl, ""); loader && !old.empty()) loader->UnloadTexture(old, this);
}

void UrlPicture::OnStart() {
  if (!url->empty()) SetImageUrl(url);
}

void UrlImage::Show(const std::shared_ptr<const Texture>& texture) {
  auto* image = node.Get<Image>();
  if (!image) return;
  if (!texture) return image->SetSprite(nullptr);
  const int width = texture->width, height = texture->height, side = std::min(width, height);
  // In pixels: 300 x 200 gives x = 50, y = 0 and a side of 200.
  const Area middle{static_cast<float>(width > height ? (width - height) / 2 : 0),
                    static_cast<float>(height > width ? (height - width) / 2 : 0), static_cast<float>(side),
                    static_cast<float>(side)};
  image->SetSprite(std::make_shared<Sprite>(texture->name, texture, middle));
}

void UrlRawImage::Show(const std::shared_ptr<const Texture>& texture) {
  auto* image = node.Get<RawImage>();
  if (!image) image = &node.Add<FittedPicture>();
  image->SetTexture(texture);
  if (!texture || texture->height == 0) return;
  const float ratio = static_cast<float>(texture->width) / static_cast<float>(texture->height);
  // In shares of the texture: 400 x 200 has the ratio 2 and shows x from 0.25 to 0.75 at full
  // height.
  image->SetUv(ratio <= 1 ? Area{0, 0.5f - ratio / 2, 1, ratio} : Area{0.5f - 0.5f / ratio, 0, 1 / ratio, 1});
}
