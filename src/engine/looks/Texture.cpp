#include "engine/looks/Texture.h"

#include "engine/device/Picture.h"

static AssetMaker maker{AssetType::Texture, &Texture::Read, &Texture::StandIn, AssetMaker::Thread::Any};

Result<std::shared_ptr<Asset>> Texture::Read(std::string_view file, const std::string& name) {
  const auto picture = ReadPicture(file);
  if (!picture) return Failure("{}: {}", name, picture.error());
  return std::make_shared<Texture>(Surface(*picture));
}

std::shared_ptr<Asset> Texture::StandIn(const std::string&) {
  return std::make_shared<Texture>(Surface(1, 1, Color32(255, 255, 255)));
}

Vec2 Sprite::Size() const {
  if (part.width > 0 && part.height > 0) return part.Size();
  return texture ? Vec2{static_cast<float>(texture->width), static_cast<float>(texture->height)} : Vec2();
}

std::shared_ptr<Sprite> AssetTraits<Sprite>::In(const std::shared_ptr<Asset>& asset) {
  const auto texture = std::dynamic_pointer_cast<Texture>(asset);
  if (!texture) return nullptr;
  auto sprite = texture->whole.lock();
  const std::string& name = texture->name;  // of a built-in one, with its folder
  if (!sprite) texture->whole = sprite = std::make_shared<Sprite>(name.substr(name.rfind('/') + 1), texture);
  return sprite;
}
