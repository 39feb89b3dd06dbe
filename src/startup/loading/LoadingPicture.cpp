/*
 * Keeps one named picture loaded and puts it on a frame or takes it off. `path` stays empty unless
 * the asset manager accepted the load, and the other methods go by it.
 */
#include "startup/loading/LoadingPicture.h"

#include "assets/AssetManager.h"

void LoadingPicture::Load(std::string_view name) {
  const std::string wanted = fmt::format("UIPicture/BgPicture/{}", name);
  if (wanted == path) return;
  // An empty name, or one that `LoadAsset` turns down, thus leaves no picture at all rather than
  // the previous one.
  Release();
  if (name.empty() || !AssetManager::Instance().LoadAsset(wanted, 5)) return;
  path = wanted;
  reference.RegisterReference(path);
}

void LoadingPicture::Release() {
  reference.Release();
  path.clear();
}

// The screen's own backdrop looks better than the white pixel that stands in for a missing picture.
std::shared_ptr<Texture> LoadingPicture::Loaded() const {
  const auto& assets = AssetManager::Instance();
  const auto texture = IsAskedFor() && assets.IsAssetLoaded(path) ? assets.GetAsset<Texture>(path) : nullptr;
  return texture && !texture->isStandIn ? texture : nullptr;
}

bool LoadingPicture::PutOn(RawImage& frame) const {
  const auto texture = Loaded();
  if (!texture) return false;
  frame.SetTexture(texture);
  frame.SetEnabled(true);
  return true;
}

void LoadingPicture::TakeOff(RawImage& frame) const {
  // Works only before `Release`, since afterwards `Loaded` gives null and no longer matches the
  // frame.
  if (!frame.Texture() || frame.Texture() != Loaded()) return;
  frame.SetTexture(nullptr);
  frame.SetEnabled(false);
}
